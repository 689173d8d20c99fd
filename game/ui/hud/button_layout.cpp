#include "game/ui/hud/button_layout.h"

#include "engine/files/settings_file.h"
#include "engine/values/text.h"
#include "game/core/settings.h"
#include "game/core/tuning.h"

#include <algorithm>
#include <unordered_map>

const std::vector<Id> ButtonLayout::MOVABLE = {"stick",   "attack",  "skill_1", "skill_2", "skill_3",
                                               "skill_4", "skill_5", "pickup",  "talk"};

namespace {

constexpr const char *SECTION = "button_layout", *SCALE_KEY = "scale";

// Describes a control that isn't a skill button. Lengths are in px, at a `button_scale` of 1.
struct ControlInfo {
    const char* name;
    double radius;
    // Default distances of the centre from the right edge (for the stick: from the left edge) and from the lower edge.
    Vec2 in;
};

const ControlInfo& info_of(Id control) {
    static const std::unordered_map<Id, ControlInfo> INFO{
        {"stick"_id, {"摇杆", ButtonLayout::STICK_R, {153, 130}}},
        {"attack"_id, {"攻击", ButtonLayout::ATTACK_R, {136, 104}}},
        {"potion"_id, {"药水", ButtonLayout::POTION_R, {35, 207}}},
        {"pickup"_id, {"拾取", ButtonLayout::ACTION_R, {50, 104}}},
        {"talk"_id, {"交谈", ButtonLayout::ACTION_R, {50, 54}}},
    };
    return INFO.at(control);
}

struct Entry {
    Id control;
    bool right;   // `x` is measured from the right edge of the screen, otherwise from the left
    double x, y;  // px; `y` is measured from the lower edge
};
std::vector<Entry> custom;  // positions that the player has chosen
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
    if (!custom.empty() && !file.get(SECTION, SCALE_KEY).is_number()) {  // older versions didn't store the scale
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
    return info_of(control).name;
}

double ButtonLayout::radius(Id control) {
    return (skill_number(control) ? SKILL_R : info_of(control).radius) * scale();
}

Vec2 ButtonLayout::default_center(Id control, Vec2 screen) {
    double s = scale();
    if (int skill = skill_number(control))
        return default_center("attack"_id, screen) +
               Vec2::from_angle(radians(SKILL_ANGLES[skill - 1])) * (SKILL_ARC * s);
    Vec2 in = info_of(control).in;
    return {control == "stick"_id ? in.x * s : screen.x - in.x * s, screen.y - in.y * s};
}

// Returns the position that the player has chosen for a control, otherwise the default one. After a change of the
// button size or of the hand, the chosen position may lie under the menu or another fixed element; then the default is
// used, too.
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

// Side of each of the four menu buttons, px.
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
