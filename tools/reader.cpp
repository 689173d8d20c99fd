#include "engine/app/driver.h"
#include "engine/app/script.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/quests/quests.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/status_bars.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/level.h"
#include "game/world/things/town_npc.h"
#include "game/world/things/town_portal.h"
#include "game/world/world.h"
#include "tools/played.h"

#include <cstdio>

// "follow tusk" sends somebody who has never heard of the game and is never harmed: he reads the
// lines of the tracker, taps the one about that quest, and goes where it leads him, through gates,
// portals and waypoints, until the quest is done. Where the lines leave him helpless, he says so:
// then a player would be stuck there too. A number behind it: only so many steps.
namespace {

World* world = nullptr;

void log(const std::string& what) {
    std::printf("  %-16s %s\n", world->level->region.c_str(), what.c_str());
    std::fflush(stdout);
}

// Never where the sea comes.
void stand(Vec2 at) { world->player->set_position(Tide::dry(*world->level, world->level->grid->nearest_walkable(at))); }

void slay() {
    for (Monster* monster : tree().group<Monster>("enemies"))
        if (!monster->dead) {
            monster->life = 0;
            monster->die();
        }
    Driver::wait(0.2);
}

// Reads on until nobody speaks any more, and closes what somebody showed him.
bool listen() {
    for (int i = 0; i < 60 && world->popup(); i++) {
        std::string none;
        if (!Driver::tap("离开", none) && !Driver::tap("×", none) && !Driver::tap("结束", none) && !Driver::tap("跳过", none))
            Driver::tap(Vec2(320, 310));
        Driver::wait(0.1);
    }
    return !world->popup();
}

// A finger on a door, a portal or the way out, from beside it.
std::string pass(Vec2 door) {
    Ref<Level> from = world->level;
    stand(door + Vec2(0, 24));
    world->hud->world_tapped.emit(door);
    std::string none;                                      // a floor that one can't come back to asks first
    Driver::wait_until([&] { return world->level != from.get() || Driver::tap("上楼", none); }, 10);
    if (!Driver::wait_until([from] { return world->level != from.get(); }, 10))
        return "the way out leads nowhere";
    Driver::wait(0.2);
    return "";
}

// In a town the golden arrow leads where the first line does, without a tap.
std::string arrow_misleads(Vec2 there) {
    Driver::wait(0.6);
    Driver::wait_until([] { return world->hud->minimap->quest_target().finite(); }, 3);
    Vec2 arrow = world->hud->minimap->quest_target();
    if (arrow.finite() && arrow.distance_to(there) < 80)
        return "";
    return text::format("the golden arrow leads to %d %d instead of %d %d", {arrow.x, arrow.y, there.x, there.y});
}

// Without a hint of his own he does what the first line says: he fights his way through the map,
// and takes the portal that opens beside him.
std::string go_on() {
    Ref<Level> level = world->level;
    if (RegionDefs::is_town(level->region)) {
        if (!world->hud->minimap->quest_target().finite() && Driver::wait_until([] { return bool(world->popup()); }, 12))
            return "";                              // the town had gathered to tell him something
        std::string wrong = arrow_misleads(level->grid->exit_pos);
        return wrong.empty() ? pass(level->grid->exit_pos) : wrong;
    }
    Vec2 opened;
    bool boss = bool(level->boss);
    for (int i = 0; i < 60 && !level->cleared; i++) {
        Vec2 next = level->boss ? level->boss->position() + Vec2(0, 60) : world->hud->minimap->next_spot;
        if (next.finite())
            stand(next);
        Driver::wait(0.3);
        opened = world->player->position();
        slay();
        listen();
        if (world->level != level)
            return world->player->death_cause.empty() ? "" : "he fell: " + world->player->death_cause;     // or the story took him along
    }
    if (!level->cleared)
        return "the map can't be cleared: " + world->hud->bars->quest_text;
    if (boss) {                                            // some deaths have a word of their own, a little later
        Driver::wait(4);
        listen();
        if (world->level != level)
            return "";
    }
    log("cleared: " + text::split(world->hud->bars->quest_text, "\n")[0]);
    if (!level->clear_portal)
        return pass(level->grid->back_pos);
    Vec2 portal = level->clear_portal->position();
    if (!level->grid->walkable_at(portal) || portal.distance_to(opened) > (level->tide ? 220 : 90))
        return "the portal stands in a wall, or far away";
    return pass(portal);
}

int line_about(Id quest) {
    auto lines = text::split(world->hud->bars->quest_text, "\n");
    std::string side = "· " + Quests::def(quest).text("title") + "：";
    for (size_t i = 0; i < lines.size(); i++)
        if (Quests::is_side(quest) ? text::begins(lines[i], side) : text::begins(lines[i], "当前目标") || lines[i].find("找洛温") != side.npos)
            return int(i);
    bool near = RegionDefs::side_home(Quests::line_target(quest, world->level->region).region) == world->level->region;
    for (size_t i = 0; i < lines.size(); i++)
        if (near && text::begins(lines[i], "支线「"))          // he remembers that it is there
            return int(i);
    return -1;
}

// What he is told; a hint about monsters may have taken its place, so he asks again.
std::string tap_line(int line) {
    StatusBars* bars = world->hud->bars;
    Vec2 finger{bars->quest_x + 20, 0};
    while (finger.y < 360 && bars->quest_line_at(finger) != line)
        finger.y += 4;
    for (int i = 0; i < 5; i++) {
        Driver::tap(finger);
        Driver::wait(0.1);
        if (world->popup())
            return "";
        for (const char* reply : {"金色箭头", "粉色箭头", "青色箭头", "绿色箭头", "走传送门往下", "往前走", "就在这座城里", "不在这里"})
            if (Driver::Shown shown; Driver::find(reply, shown) && shown.item)
                return shown.text;
        Driver::wait(0.5);
    }
    return "";
}

// Walks up to somebody with a mark over his head and hears him out.
std::string talk_to(TownNpc* npc) {
    std::string mark = Quests::npc_mark(npc->id);
    if (mark != "!" && mark != "?")
        return "there is no mark over " + npc->title;
    log(npc->title + " " + mark);
    world->hud->world_tapped.emit(npc->rect().center());
    if (!Driver::wait_until([] { return bool(world->popup()); }, 40))
        return "he can't reach " + npc->title;
    return listen() ? "" : npc->title + " doesn't stop talking";
}

std::string cast_portal() {
    world->hud->portal_pressed.emit();
    return Driver::wait_until([] { return RegionDefs::is_town(world->level->region); }, 5) ? "" : "no way to town";
}

// Quests that he hasn't taken yet are no lines: he looks for the mark over somebody's head.
std::string ask_round(Id quest) {
    if (!RegionDefs::is_town(world->level->region))
        return cast_portal();
    Id giver = Quests::def(quest).id("giver");
    TownNpc* npc = world->level->npc(giver);
    return npc && npc->visible() ? talk_to(npc) : "nobody has " + quest.text() + " for him";
}

std::string step(Id quest) {
    while (RegionDefs::is_town(world->level->region) && world->gathering()) {        // and he stays to the end
        Driver::wait(0.5);
        listen();
    }
    if (world->popup() && !listen())
        return "something is open: " + Driver::on_screen();
    int line = line_about(quest);
    if (line < 0 && Quests::is_side(quest)) {
        if (!Quests::state(quest))
            return ask_round(quest);
        for (Id other : Quests::open_quests())             // there is room for two: first what is there
            if (Quests::is_side(other) && line < 0)
                line = line_about(other);
    }
    if (line < 0)
        return go_on();
    log(text::split(world->hud->bars->quest_text, "\n")[size_t(line)]);
    world->hud->minimap->quest_npc = nullptr;
    std::string reply = tap_line(line);
    if (world->popup()) {                                  // the waypoints, with the place chosen
        Ref<Level> from = world->level;
        std::string error;
        Driver::tap("传送", error);
        Driver::wait(0.3);
        listen();                                          // an act begins with a word
        return Driver::wait_until([from] { return world->level != from.get(); }, 5) ? "" : "the waypoint leads nowhere";
    }
    if (auto* npc = dynamic_cast<TownNpc*>(world->hud->minimap->quest_npc.get())) {
        if (line == 0) {
            world->hud->minimap->quest_npc = nullptr;
            if (std::string wrong = arrow_misleads(npc->position()); !wrong.empty())
                return wrong;
        }
        return talk_to(npc);
    }
    Minimap* map = world->hud->minimap;
    if (reply.find("青色箭头") != reply.npos)
        return pass(map->side_spot);
    Vec2 arrow = reply.find("金色箭头走") != reply.npos ? map->quest_target() : NOWHERE;
    if (reply.find("粉色箭头") != reply.npos)
        arrow = static_cast<Node2D*>(tree().group("quest_loot")[0])->position();
    if (!arrow.finite())
        return go_on();
    if (Tide* tide = world->level->tide; tide && tide->has_cell(MapGrid::cell_of(arrow))) {
        Driver::wait_until([tide] { return tide->phase() == Tide::DRY && tide->until_flood() > 4; }, 30);
        world->player->set_position(arrow);                // quickly, while it is dry
    } else
        stand(arrow);
    Driver::wait(0.3);
    slay();
    Driver::wait_until([] { return world->popup() || tree().group("quest_loot").empty(); }, 3);
    return "";
}

bool follow = Commands::add("follow", [](const Words& words) -> std::string {
    world = played_world();
    if (!world || words.empty())
        return "follow QUEST [STEPS], in the land";
    Id quest = words[0];
    int steps = words.size() > 1 ? std::atoi(words[1].c_str()) : 60;
    world->player->invulnerable = true;
    for (int i = 0; i < steps && !Quests::done(quest); i++)
        if (std::string stuck = step(quest); !stuck.empty())
            return "stuck in " + world->level->region.text() + ": " + stuck + "\n" + world->hud->bars->quest_text;
    return words.size() > 1 || Quests::done(quest) ? "" : "he follows the tracker and gets nowhere: " + world->hud->bars->quest_text;
});

}  // namespace
