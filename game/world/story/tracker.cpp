#include "game/world/story/tracker.h"

#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/defs/region_defs.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/npc_labels.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/screens/waypoint_list.h"
#include "game/world/lands/land_part.h"
#include "game/world/level.h"
#include "game/world/people/townsfolk.h"
#include "game/world/popups.h"
#include "game/world/scene.h"
#include "game/world/things/town_npc.h"
#include "game/world/ways/gates.h"

static constexpr size_t MAX_LINES = 3;  // lines on the HUD

void Tracker::refresh() {
    _refresh_pending = false;
    if (_scene.level && !_scene.in_intro_fight)  // `Intro` writes the goal of the first fight itself
        _scene.hud->bars->quest_text = _quest_text();
}

void Tracker::refresh_soon() {
    if (!std::exchange(_refresh_pending, true))
        defer([this] { refresh(); });
}

// --- the lines

// Returns the goal of the current map; empty in towns.
std::string Tracker::_map_goal() const {
    const Level* level = _scene.level;
    Id region = level->region;
    if (RegionDefs::is_town(region))
        return "";
    int steps = int(level->grid->route.size());
    bool next = bool(Gates::next_floor(region));
    if (int left = Quests::clear_left(); level->cleared && left > 0)
        // The map counts as cleared, but a quest needs more of its monsters killed.
        return text::format("清掉这里的怪：还剩 %d 只", {left});
    if (level->cleared && next)
        return "传送门已打开 · 点它去下一层";
    if (level->cleared)
        return RegionDefs::is_side(region) ? "支线打完了 · 回到入口，从出口出去" : "传送门已打开 · 点它回城";
    for (const Ref<LandPart>& part : level->parts)
        if (std::string goal = part->goal(); !goal.empty())
            return goal;
    if (level->boss)
        return "目标：打败" + level->boss->title();
    if (level->route_i >= steps - 1)
        return text::format("清掉这里的怪：还剩 %d 只", {level->mobs.size()});
    return text::format("目标：打到最后一个区域（%d/%d）", {level->route_i + 1, steps});
}

std::string Tracker::_quest_text() {
    const Level* level = _scene.level;
    Id region = level->region;
    if (SaveManager::get().on_trial) {
        _targets.clear();
        return "试炼场 · 背包里点装备可以「编辑」 · 菜单里出去";
    }
    std::vector<TrackerEntry> lines;
    if (std::string goal = _map_goal(); !goal.empty())
        lines.push_back({goal, {}});
    bool side = RegionDefs::is_side(region);
    if (side)
        lines.push_back(
            {(RegionDefs::get_def(region).has("back") ? "支线：尽头有大宝箱 · 入口的出口回「"
                                                      : "支线：这层打完，传送门通往下一层 · 入口的出口回「") +
                 Gates::home_title(region) + "」",
             {}});
    std::vector<TrackerEntry> story = Quests::tracker_entries(region);
    // In a side area, the line about that area replaces the next step of the main quest. A line about the status of the
    // story is only replaced if there are other quests to show.
    bool is_replaced = !story.empty() && (story[0].kind == TrackerEntry::NEXT_STEP ||
                                          (story[0].kind == TrackerEntry::STATUS && story.size() > 1));
    if (side && is_replaced)
        story.erase(story.begin());
    lines.insert(lines.end(), story.begin(), story.end());

    // The HUD has room for three lines. If there are more, lines that lead to other maps are removed first,
    // beginning with the last one. Lines that lead to side areas of this map stay.
    auto elsewhere = [region](const TrackerEntry& line) {  // true if the line leads to another region
        const TrackerTarget& to = line.target;
        return !to.empty() && (to.npc ? to.town : to.region) != region;
    };
    auto far = [region, elsewhere](const TrackerEntry& line) {  // like `elsewhere`, but false for side areas
        return elsewhere(line) &&
               (line.target.npc || RegionDefs::main_map(line.target.region) != RegionDefs::main_map(region));
    };
    for (size_t i = lines.size(); lines.size() > MAX_LINES && i-- > 1;)
        if (far(lines[i]))
            lines.erase(lines.begin() + long(i));
    lines.resize(std::min(lines.size(), MAX_LINES));
    // Adds a line below the first one. If there is no room, it replaces the last line, but
    // only if that one leads to another region.
    auto insert = [&](const std::string& line, TrackerTarget target) {
        if (lines.size() == MAX_LINES && !elsewhere(lines.back()))
            return;
        lines.resize(std::min(lines.size(), MAX_LINES - 1));
        lines.insert(lines.begin() + (lines.empty() ? 0 : 1), {line, target});
    };
    if (Id beside = level->side_area(); beside && !SaveManager::get().side_done(region))
        insert("支线「" + RegionDefs::title(beside) + "」：洞口是小地图上的青点，尽头有大宝箱", {.region = beside});
    if (RegionDefs::is_town(region)) {
        Id next = Gates::next_map(region);
        if (Gates::Guide guide = Gates::guide_to(next); guide.npc)
            insert(guide.line, {.npc = guide.npc, .town = region});
        else if (SaveManager::get().tier() == 0 && SaveManager::get().waypoint_active(next))
            // While the map isn't open yet, there is no line for it: a message at the gate tells what to do first.
            insert("走城门，前往「" + RegionDefs::title(next) + "」", {.region = next});
    }

    std::vector<std::string> texts;
    _targets.clear();
    _scene.hud->npc_labels->quest_people.clear();
    for (const TrackerEntry& line : lines) {
        texts.push_back(line.text);
        _targets.push_back(line.target);
        if (line.target.npc)
            _scene.hud->npc_labels->quest_people.push_back(line.target.npc);
    }
    return text::join(texts, "\n");
}

// --- where the lines lead

void Tracker::tapped(int line) {
    Level* level = _scene.level;
    Hud* hud = _scene.hud;
    if (!level || _popups.shown() || _scene.in_intro_fight || line < 0 || line >= int(_targets.size()))
        return;
    TrackerTarget target = _targets[size_t(line)];
    Sfx::play("ui_click", -10, 0.04);
    if (target.npc) {
        std::string who = Quests::npc_name(target.npc);
        TownNpc* npc = level->npc(target.npc);
        bool here = npc && npc->visible();
        if (!here && level->region != target.town)
            return _quest_waypoints(target.town, "回「" + RegionDefs::title(target.town) + "」找" + who);
        if (!here)
            return hud->show_toast(who + "不在这里", 2.2);
        hud->minimap->quest_npc = npc;
        return hud->show_toast("跟着屏幕边的金色箭头找" + who, 2.4);
    }
    Id to = target.region;
    if (target.empty() && level->town && SaveManager::get().tier_open() > 0)  // a line about the story's status
        return hud->show_toast("在传送点换难度：怪更强，东西更好 · 望门堡的断锁之门里有 Boss 的回响", 4);
    if (!to || to == level->region)
        return hud->show_toast(_here_hint(), 2.4);
    std::string title = "「" + RegionDefs::title(to) + "」";
    if (!RegionDefs::is_side(to))
        return _quest_waypoints(to, "任务要去" + title);
    Id home = RegionDefs::side_home(to);
    if (RegionDefs::is_side(level->region) && RegionDefs::side_home(level->region) == home)
        return hud->show_toast(title + "就在这条支线里：打完这层，走传送门往下", 2.6);
    if (home == level->region && hud->minimap->side_spot.finite()) {
        hud->minimap->side_arrow = true;
        return hud->show_toast(title + "的洞口在这张图里：跟着青色箭头走", 2.6);
    }
    _quest_waypoints(home, title + "的洞口在「" + RegionDefs::title(home) + "」里");
}

// Returns the position of the person that the first line is about. If the line leads out of this town, returns the
// town's gate or its waypoint, depending on how the hero can get there. Outside towns, the result is usually NOWHERE,
// because the first line is the goal of the map, which has arrows of its own.
Vec2 Tracker::goal_spot() const {
    const Level* level = _scene.level;
    if (_scene.in_intro_fight || _targets.empty() || _townsfolk.is_gathering())
        return NOWHERE;
    TrackerTarget target = _targets[0];
    if (TownNpc* npc = target.npc ? level->npc(target.npc) : nullptr; npc && npc->visible())
        return npc->position();
    Id to = target.npc ? target.town : target.region;
    if (!to || to == level->region || !level->town)
        return NOWHERE;
    if (RegionDefs::is_side(to))
        to = RegionDefs::side_home(to);
    SaveManager& saves = SaveManager::get();
    bool gate =
        saves.tier() == 0 && !RegionDefs::is_town(to) && RegionDefs::act_of(to) == level->act && !saves.map_cleared(to);
    return gate ? level->grid->exit_pos : level->grid->waypoint_pos;
}

std::string Tracker::_here_hint() const {
    Minimap* map = _scene.hud->minimap;
    bool gold = map->quest_target().finite(), pink = tree().first_in_group("quest_loot");
    // Gold arrows lead to objects, monsters and people of a quest, pink ones to quest items.
    if (gold && pink)
        return "就在这张图里：跟着屏幕边的金色、粉色箭头走";
    if (gold || pink)
        return text::format("就在这张图里：跟着屏幕边的%s箭头走", {gold ? "金色" : "粉色"});
    if (_scene.level->town)
        return "就在这座城里";
    bool on = map->exit_found || map->next_spot.finite();  // otherwise red arrows lead to the remaining monsters
    return text::format("就在这张图里：跟着屏幕边的%s箭头往前走", {on ? "绿色" : "红色"});
}

void Tracker::_quest_waypoints(Id region, const std::string& why) {
    Id here = _scene.level->region;
    auto [pick, note] = WaypointList::quest_pick(region);
    if (!pick || pick == here)  // the act is closed, or no other waypoint is nearer to the goal
        return _scene.hud->show_toast(why + " · " + note, 2.8);
    // A closed gate may block the path from that waypoint to the goal.
    if (Id gate = pick == region ? Id() : Gates::closed_gate_before(region))
        return _scene.hud->show_toast(why + " · " + Gates::text(gate, here), 3.4);
    waypoints_wanted.emit(pick, note.empty() ? why : why + " · " + note);
}
