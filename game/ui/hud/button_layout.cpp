#include "game/ui/hud/button_layout.h"

#include "engine/files/settings_file.h"
#include "engine/values/text.h"
#include "game/core/settings.h"
#include "game/core/tuning.h"

#include <algorithm>

const std::vector<Id> ButtonLayout::MOVABLE = {"stick",   "attack",  "skill_1", "skill_2", "skill_3",
                                               "skill_4", "skill_5", "pickup",  "talk"};

namespace {

constexpr const char *SECTION = "button_layout", *SCALE_KEY = "scale";

// Default centres at a `button_scale` of 1, in px from the side and from the lower edge.
constexpr Vec2 STICK_IN{153, 130};  // from the left edge; the others are measured from the right edge
constexpr Vec2 ATTACK_IN{136, 104}, POTION_IN{35, 207}, PICKUP_IN{50, 104}, TALK_IN{50, 54};

struct Entry {
    Id control;
    bool right;   // x is measured from the right edge
    double x, y;  // y from the bottom
};
std::vector<Entry> custom;
// `button_scale` at the time when the player placed the controls. Positions are scaled by the change since then.
double custom_scale = 1;
bool is_loaded = false;

double scale() { return Tuning::f("button_scale"_id); }

int skill_number(Id control) {  // 1 to 5; 0: not a skill button
    for (int i = 2; i <= 6; i++)
        if (ButtonLayout::MOVABLE[size_t(i)] == control)
            return i - 1;
    return 0;
}

void load_layout() {
    if (is_loaded)
        return;
    is_loaded = true;
    custom.clear();
    SettingsFile file;
    file.load(Settings::CFG);
    for (Id control : ButtonLayout::MOVABLE) {
        List stored = file.get(SECTION, control.text()).list();
        if (stored.size() == 3)
            custom.push_back({control, stored[0].whole() != 0, stored[1].num(), stored[2].num()});
    }
    custom_scale = std::max(0.1, file.get(SECTION, SCALE_KEY).num(scale()));
    if (!custom.empty() &&
        !file.get(SECTION, SCALE_KEY).is_number()) {  // written by an older version without the scale
        file.set(SECTION, SCALE_KEY, custom_scale);
        file.save(Settings::CFG);
    }
}

void save_layout() {
    is_loaded = true;
    SettingsFile file;
    file.load(Settings::CFG);
    for (Id control : ButtonLayout::MOVABLE)
        file.erase(SECTION, control.text());
    file.erase(SECTION, SCALE_KEY);
    if (!custom.empty())
        file.set(SECTION, SCALE_KEY, custom_scale);
    for (const Entry& entry : custom)
        file.set(SECTION, entry.control.text(), List{entry.right ? 1 : 0, entry.x, entry.y});
    file.save(Settings::CFG);
    Tuning::changed.emit("button_layout"_id);
}

}  // namespace

std::string ButtonLayout::name(Id control) {
    if (int skill = skill_number(control))
        return "技能 " + std::to_string(skill);
    return control == "stick"_id    ? "摇杆"
           : control == "attack"_id ? "攻击"
           : control == "potion"_id ? "药水"
           : control == "pickup"_id ? "拾取"
                                    : "交谈";
}

double ButtonLayout::radius(Id control) {
    double r = control == "stick"_id                            ? STICK_R
               : control == "attack"_id                         ? ATTACK_R
               : control == "potion"_id                         ? POTION_R
               : control == "pickup"_id || control == "talk"_id ? ACTION_R
                                                                : SKILL_R;
    return r * scale();
}

Vec2 ButtonLayout::default_center(Id control, Vec2 screen) {
    double s = scale();
    auto from_right = [&](Vec2 in) { return Vec2(screen.x - in.x * s, screen.y - in.y * s); };
    if (control == "stick"_id)
        return {STICK_IN.x * s, screen.y - STICK_IN.y * s};
    if (int skill = skill_number(control))
        return from_right(ATTACK_IN) + Vec2::from_angle(radians(SKILL_ANGLES[skill - 1])) * (SKILL_ARC * s);
    return from_right(control == "attack"_id   ? ATTACK_IN
                      : control == "potion"_id ? POTION_IN
                      : control == "pickup"_id ? PICKUP_IN
                                               : TALK_IN);
}

// Returns the player's own position for a control. If the menu or the minimap covers it after a
// change of size or side, returns the default position instead.
Vec2 ButtonLayout::center(Id control, Vec2 screen) {
    load_layout();
    double k = scale() / custom_scale;
    for (const Entry& entry : custom) {
        if (entry.control != control)
            continue;
        Vec2 at = mirror(clamp_center({entry.right ? screen.x - entry.x * k : entry.x * k, screen.y - entry.y * k},
                                      radius(control), screen),
                         screen);
        if (std::ranges::none_of(fixed_rects(screen), [at](const Rect& area) { return area.has(at); }))
            return at;
    }
    return mirror(default_center(control, screen), screen);
}

Vec2 ButtonLayout::mirror(Vec2 point, Vec2 screen) {
    return Tuning::b("left_hand"_id) ? Vec2(screen.x - point.x, point.y) : point;
}

std::string ButtonLayout::mirror_words(const std::string& text) {
    if (!Tuning::b("left_hand"_id))
        return text;
    return text::replace(text::replace(text::replace(text, "左", "|"), "右", "左"), "|", "右");
}

Vec2 ButtonLayout::clamp_center(Vec2 center, double radius, Vec2 screen) {
    double edge = radius + EDGE;
    return center.clamp({edge, edge}, {std::max(edge, screen.x - edge), std::max(edge, screen.y - edge)}).round();
}

// Size of one of the four menu buttons; the minimap is below them.
static double menu_cell() { return 28 * scale(); }

Rect ButtonLayout::auto_pick_rect(Vec2 screen) {
    double m = menu_cell(), width = 80 * std::max(scale(), 1.0);
    double menu_left = screen.x - 6 - 4 * (m + 4) + 4;
    return {menu_left - 4 - width, 6, width, m};
}

std::vector<Rect> ButtonLayout::fixed_rects(Vec2 screen) {
    double m = menu_cell(), width = 6 + 4 * (m + 4), r = radius("potion"_id);
    Vec2 potion = center("potion"_id, screen);
    return {{4, 4, 196, 44},
            {screen.x - width, 0, width, 6 + m + 6 + 64 + 4},
            {potion.x - r, potion.y - r, 2 * r, 2 * r},
            auto_pick_rect(screen)};
}

bool ButtonLayout::is_custom() {
    load_layout();
    return !custom.empty();
}

void ButtonLayout::save(const std::vector<std::pair<Id, Vec2>>& centers, Vec2 screen) {
    custom.clear();
    custom_scale = scale();
    for (auto& [control, center] : centers) {
        Vec2 p = mirror(center, screen);
        if (p.distance_to(default_center(control, screen)) <= 1)
            continue;
        bool right = p.x > screen.x / 2;
        custom.push_back({control, right, right ? screen.x - p.x : p.x, screen.y - p.y});
    }
    save_layout();
}

void ButtonLayout::reset() {
    custom.clear();
    save_layout();
}

void ButtonLayout::drop_cache() {
    custom.clear();
    is_loaded = false;
}
