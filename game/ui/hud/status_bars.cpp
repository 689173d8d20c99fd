#include "game/ui/hud/status_bars.h"

#include "engine/values/text.h"
#include "game/actors/allies/grave_minion.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/combat/combat.h"
#include "game/defs/class_defs.h"
#include "game/ui/ui_kit.h"

const std::vector<Id> StatusBars::PET_ORDER = {"warrior",      "archer",      "golem",       "risen",
                                               "death_knight", "reaper",      "bone_dragon", "lich",
                                               "banshee",      "abomination", "wraith",      "skel_mage"};

namespace {

constexpr Color INK{0.96, 0.9, 0.8}, STATUS_EDGE{1, 0.55, 0.25}, PORTRAIT{0.1, 0.07, 0.06, 0.9},
    PORTRAIT_EDGE{0.45, 0.3, 0.22};
constexpr Color NEW_LIFE{1, 0.86, 0.62}, SHADE{0, 0, 0, 0.4};  // SHADE keeps the quest tracker readable on snow
constexpr double REFILL = 1.3;  // speed at which the life bar refills, full bars per second
// During a fight, only the first line of the quest tracker stays bright. A fight ends `FIGHT` seconds after the last
// hit, and the other lines take `FADE` seconds to change to or from the opacity `DIMMED`.
constexpr double FIGHT = 3, FADE = 0.6, DIMMED = 0.35;
// s; after a status effect has ended, its width stays reserved for this long, because some effects return with each
// kill.
constexpr double KEEP_WIDTH = 4;
constexpr double NUMBERS_X = 138, NUMBERS_W = 46, STATUS_STEP = 42, STATUS_ICON = 15;

void words(Canvas& canvas, Vec2 at, const std::string& text, double size = 11, double seen = 1) {
    canvas.text(at, text, size, INK.with_alpha(seen), 1, Color(BLACK, 0.85 * seen));
}

void bar(Canvas& canvas, Rect area, double ratio, Color color) {
    canvas.rect(area, {0.08, 0.05, 0.04, 0.95});
    double full = std::round(area.size.x * std::clamp(ratio, 0.0, 1.0));
    if (full > 0) {
        canvas.rect({area.position, Vec2(full, area.size.y)}, color);
        if (area.size.y >= 5) {
            canvas.rect({area.position, Vec2(full, 1)}, color.lightened(0.35));
            canvas.rect({area.position + Vec2(0, area.size.y - 1), Vec2(full, 1)}, color.darkened(0.35));
        }
    }
    UiKit::frame_box().draw(canvas, area.grow(2));
}

// The life bar of a companion.
void thin_bar(Canvas& canvas, Rect area, double ratio) {
    canvas.rect(area.grow(1), Color(BLACK, 0.7));
    canvas.rect(area, {0.2, 0.06, 0.05});
    ratio = std::clamp(ratio, 0.0, 1.0);
    if (ratio > 0)
        canvas.rect({area.position, Vec2(std::max(1.0, std::round(area.size.x * ratio)), area.size.y)},
                    ratio > 0.35 ? Color(0.85, 0.2, 0.15) : Color(1, 0.55, 0.2));
}

std::string time_text(double left) {
    return left > 60 ? text::format("%dm", {std::ceil(left / 60)}) : text::format("%ds", {std::ceil(left)});
}

}  // namespace

StatusBars::StatusBars() {
    filter = IGNORE;
    set_size({260, 70});
}

void StatusBars::_frame(double delta) {
    if (player) {
        _red_life = std::min(player->life / player->max_life, _red_life + REFILL * delta);
        _keep_width -= delta;
        _out_of_fight = move_toward(_out_of_fight, player->since_combat() < FIGHT ? 0 : 1, delta / FADE);
    }
    queue_redraw();
}

void StatusBars::_draw(Canvas& canvas) {
    if (!player)
        return;
    std::vector<StatusEntry> list = player->status_list();
    std::copy_if(buffs.begin(), buffs.end(), std::back_inserter(list), [](auto& buff) { return buff.left > 0; });

    Box board = UiKit::nine_cached("button", 6);
    board.tint = Color(WHITE, 0.88);
    board.draw(canvas, {-6, -6, 194, list.empty() ? 44 : 56});

    double life = player->life / player->max_life;
    bar(canvas, {0, 0, BAR_W, 9}, life, {0.78, 0.13, 0.1});
    if (double from = std::round(BAR_W * std::max(_red_life, 0.0)), to = std::round(BAR_W * std::min(life, 1.0));
        to > from)
        // Regained life is shown in a bright colour until the red bar has caught up.
        canvas.rect({from, 0, to - from, 9}, NEW_LIFE);
    if (double shield = player->mana_shield.points(); shield > 0)
        canvas.rect({0, 0, std::max(1.0, std::round(BAR_W * std::min(1.0, shield / player->max_life))), 3},
                    {0.5, 0.75, 1.0});
    const ClassRecord::Resource& resource = player->cdef->resource;
    bar(canvas, {0, 13, BAR_W, 6}, player->resource / std::max(1.0, player->resource_cap()), resource.color);
    bar(canvas, {0, 23, BAR_W, 3}, player->exp_ratio, {0.85, 0.75, 0.3});
    // Long numbers use a smaller font to stay on the panel. The font size depends on the maximum value (`full`), so
    // that it doesn't change while the current value (`now`) drops.
    auto number = [&](double baseline, const char* pattern, std::initializer_list<Value> now,
                      std::initializer_list<Value> full) {
        double size = 11 * std::min(1.0, NUMBERS_W / Font::width(text::format(pattern, full), 11));
        words(canvas, {NUMBERS_X, baseline}, text::format(pattern, now), std::floor(size * 2) / 2);
    };
    double most = std::round(player->max_life);
    number(9, "%d / %d", {std::min(std::ceil(player->life - 0.01), most), most}, {most, most});
    number(20, "%s %d", {resource.name, std::floor(player->resource)}, {resource.name, player->resource_cap()});
    number(31, "Lv %d", {player->level}, {player->level});

    _draw_statuses(canvas, list);
    if (double end = STATUS_STEP * list.size(); end >= _statuses_end || _keep_width <= 0) {
        _statuses_end = end;
        _keep_width = KEEP_WIDTH;
    }
    if (brief)
        return;
    _draw_companions(canvas);
    std::vector<QuestRow> rows = _quest_rows();
    auto seen = [this](const QuestRow& row) { return row.line == 0 ? 1 : lerp(DIMMED, 1, _out_of_fight); };
    for (const QuestRow& row : rows)
        canvas.rect({row.area.position + Vec2(0, 2), Vec2(row.area.size.x - 4, 14)},
                    SHADE.with_alpha(SHADE.a * seen(row)));
    for (const QuestRow& row : rows)
        words(canvas, row.area.position + Vec2(4, 13), row.text, row.size, seen(row));
}

void StatusBars::_draw_statuses(Canvas& canvas, const std::vector<StatusEntry>& list) {
    for (size_t i = 0; i < list.size(); i++) {
        const StatusEntry& entry = list[i];
        Vec2 at{STATUS_STEP * i, BUFF_Y};
        Rect icon{at, {STATUS_ICON, STATUS_ICON}};
        canvas.rect(icon, Color(entry.color, 0.9));
        canvas.frame(icon, STATUS_EDGE);
        words(canvas, at + Vec2(2, 12), entry.letter);
        // Effects without a remaining time can show their count beside the icon.
        if (entry.perm || (entry.left <= 0 && entry.count > 1)) {
            words(canvas, at + Vec2(19, 12), std::to_string(entry.count));
            continue;
        }
        if (std::string count = std::to_string(entry.count); entry.count > 1)
            // The count is at the icon's lower right corner, clear of the remaining time beside the icon.
            words(canvas, at + Vec2(std::min(10.0, STATUS_ICON + 1 - Font::width(count, 8)), 17), count, 8);
        if (entry.left > 0)  // 0: the effect has no time limit
            words(canvas, at + Vec2(19, 12), time_text(entry.left));
    }
}

// --- companions

void StatusBars::_draw_companions(Canvas& canvas) {
    double x = MERC_X, y = companion_y;
    // During a boss fight the companions are as low as the quest tracker: place them to its right.
    for (const QuestRow& row : _quest_rows())
        if (row.area.position.y < y + 24 && row.area.end().y > y)
            x = std::max<double>(x, row.area.end().x + 4);
    _companions_end = MERC_X;  // stays so if there are no companions
    if (Dict hired = MercDefs::current(); !hired.empty()) {
        bool down = !merc || merc->dead;
        Rect icon{x, y, 18, 18};
        canvas.rect(icon, PORTRAIT);
        canvas.region(Texture::load(MercDefs::def(hired.id("kind"_id)).texture()), icon, {9, 1, 16, 16},
                      down ? Color(0.45, 0.42, 0.42) : WHITE);
        canvas.frame(icon, PORTRAIT_EDGE);
        thin_bar(canvas, {x, y + 20, 18, 3}, down ? 0 : merc->life / merc->max_life);
        x += 24;
        _companions_end = x;
    }
    std::vector<Minion*> pets;
    for (const Ref<Actor>& ally : Combat::allies)
        if (auto* minion = dynamic_cast<Minion*>(ally.get()); minion && !minion->dead)
            pets.push_back(minion);
    if (pets.empty())
        return;
    for (Id kind : PET_ORDER) {
        std::vector<Minion*> group;
        std::copy_if(pets.begin(), pets.end(), std::back_inserter(group),
                     [kind](Minion* pet) { return pet->kind == kind; });
        if (!group.empty())
            x += _draw_group(canvas, x, group) + 6;
    }
    _companions_end = x;
}

// Draws one portrait for all companions of a kind, with a life bar for each. Returns the width.
double StatusBars::_draw_group(Canvas& canvas, double x, const std::vector<Minion*>& group) {
    const Minion& first = *group[0];
    double n = double(group.size()), width = std::max(PET_ICON, (PET_SEG + 1) * n - 1);
    Rect icon{x + std::floor((width - PET_ICON) / 2), companion_y + 1, PET_ICON, PET_ICON};
    canvas.rect(icon, PORTRAIT);
    Texture skill = first.skill && first.kind != "risen"_id ? Skill::icon_for(first.skill->id) : Texture();
    if (skill) {
        canvas.texture(skill, icon);
    } else if (first.kdef) {
        Texture sheet = Texture::load(first.kdef->texture);
        bool grave = dynamic_cast<const GraveMinion*>(&first);
        Vec2 corner = grave ? GraveMinion::grave(first.kind).icon : Vec2(std::floor((sheet.width() - PET_ICON) / 2), 1);
        canvas.region(sheet, icon, {corner, icon.size}, grave ? WHITE : Minion::TINT);
    }
    canvas.frame(icon, PORTRAIT_EDGE);
    words(canvas, icon.position + Vec2(11, 17), std::to_string(group.size()), 9);
    for (size_t i = 0; i < group.size(); i++)
        thin_bar(canvas, {x + (PET_SEG + 1) * i, companion_y + 20, PET_SEG, 3},
                 group[i]->life / std::max(1.0, group[i]->max_life));
    return width;
}

// Returns the lines of the quest tracker. A line that is wider than `quest_width` is split into rows of similar length.
std::vector<StatusBars::QuestRow> StatusBars::_quest_rows() const {
    std::vector<QuestRow> rows;
    if (quest_text.empty() || quest_hidden)
        return rows;
    int line = 0;
    for (const std::string& whole : text::split(quest_text, "\n")) {
        double size = line == 0 ? 11 : 10, width = Font::width(whole, size);
        for (const std::string& part : Font::wrap(
                 whole, size, width <= quest_width ? quest_width : width / std::ceil(width / quest_width) + 2 * size))
            rows.push_back(
                {part, size, line, {quest_x - 4, QUEST_Y + 14 * rows.size() - 13, Font::width(part, size) + 12, 15}});
        line++;
    }
    return rows;
}

int StatusBars::quest_line_at(Vec2 screen) const {
    Vec2 point = screen_transform().inverse() * screen;
    std::vector<QuestRow> rows = _quest_rows();
    auto hit = std::ranges::find_if(rows, [point](const QuestRow& row) { return row.area.has(point); });
    return hit == rows.end() ? -1 : hit->line;
}

double StatusBars::lower_end(double x) const {
    auto reaches = [&](double end) { return position().x + end > x; };
    double lowest = _companions_end > MERC_X && reaches(_companions_end) ? companion_y + 24 : 0;
    if (reaches(_statuses_end))
        lowest = std::max(lowest, BUFF_Y + STATUS_ICON);
    return lowest > 0 ? position().y + lowest : 0;
}

std::vector<Rect> StatusBars::covered_areas() const {
    std::vector<Rect> areas;
    if (_companions_end > MERC_X)
        areas.push_back({MERC_X, companion_y, _companions_end - MERC_X, 24});
    if (_statuses_end > 0)
        areas.push_back({0, BUFF_Y, _statuses_end, STATUS_ICON});
    for (const QuestRow& row : _quest_rows())
        areas.push_back(row.area);
    for (Rect& area : areas)
        area.position += position();
    return areas;
}
