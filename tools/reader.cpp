#include "engine/app/driver.h"
#include "engine/app/script.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/quests/lake_souls.h"
#include "game/quests/quests.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/status_bars.h"
#include "game/world/gates.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/level.h"
#include "game/world/things/town_npc.h"
#include "game/world/things/town_portal.h"
#include "game/world/world.h"
#include "tools/played.h"

#include <cstdio>

// "follow tusk" sends somebody who has never heard of the game and is never harmed: he reads the
// lines of the tracker, taps the one about that quest, and goes where it leads him, through gates,
// portals and waypoints, until the quest is done. Where the lines leave him helpless, he says so:
// then a player would be stuck there too. A number behind it: only so many steps. `restless`: before
// everything he does out there he goes home by the portal and comes back through it; now and then he
// forgets to. `on_foot`: he walks, where he otherwise stands at once. A town in place of the quest: he sits
// down with everybody there who knows of a fight, until all of them are won.
namespace {

World* world = nullptr;
Id wanted;                                                 // what he is after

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

// On his own feet where he is asked to, as a tap on the map leads him; not where the sea would catch him.
bool on_foot = false;
std::string get_to(Vec2 there) {
    Ref<Level> land = world->level;
    if (!on_foot || land->tide) {
        stand(there);
        return "";
    }
    there = land->grid->nearest_walkable(there);
    bool over = land->cleared;                             // where the portal opens he stops
    Vec2 before = NOWHERE;
    for (int patience = 15; patience && world->level == land && !world->popup() && land->cleared == over; patience--) {
        Vec2 here = world->player->position();
        if (here.distance_to(there) < MapGrid::TILE * 1.5) {
            stand(there);                                  // the last step by the stick
            return "";
        }
        if (!before.finite() || here.distance_to(before) > 8)
            patience = 15;
        before = here;
        if (!world->hud->auto_walking())
            world->hud->walk_to(there);
        Driver::wait(0.4);
        slay();
    }
    world->hud->stop_auto_walk();
    if (world->level != land || world->popup() || land->cleared != over)
        return "";
    std::string told = answer_to(world, [there] { world->hud->walk_to(there); });
    return text::format("he can't walk to %d %d, and stands at %d %d: ", {there.x, there.y, world->player->position().x, world->player->position().y}) + told;
}

// Lights the nearest fire that isn't his yet, and stays until it is.
std::string hold_fire(Vec2 near) {
    Ref<Campfire> fire;
    if (Frost::current)
        for (Campfire* other : Frost::current->fires)
            if (!other->owned && (!fire || other->position().distance_to(near) < fire->position().distance_to(near)))
                fire = other;
    if (!fire)
        return "there is no fire to be lit";
    log("holds a fire");
    for (int i = 0; i < 200 && fire && !fire->owned; i++) {
        stand(fire->stand());
        Driver::wait(0.4);
        slay();
    }
    return fire && fire->owned ? "" : "that fire can't be held";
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

bool press(const std::string& words) {                     // the words over a monster may be the same
    for (const Driver::Shown& shown : Driver::texts())
        if (shown.text == words && dynamic_cast<Button*>(shown.item.get())) {
            Driver::tap(shown.place.center());
            return true;
        }
    return false;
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
        std::string wrong = Quests::is_side(wanted) ? "" : arrow_misleads(level->grid->exit_pos);
        return wrong.empty() ? pass(level->grid->exit_pos) : wrong;
    }
    Vec2 opened = NOWHERE;                                 // it may have been open already
    bool boss = bool(level->boss);
    for (int i = 0; i < 60 && !level->cleared; i++) {
        Vec2 next = level->boss ? level->boss->position() + Vec2(0, 60) : world->hud->minimap->next_spot;
        if (next.finite())
            if (std::string stuck = get_to(next); !stuck.empty())
                return stuck;
        Driver::wait(0.3);
        opened = world->player->position();
        slay();
        auto left = level->mobs.all();
        if (!left.empty() && std::ranges::all_of(left, &Monster::statue)) {
            Vec2 frozen = left[0]->position();
            if (std::string stuck = hold_fire(frozen); !stuck.empty())
                return stuck;
            opened = world->player->position();
        }
        listen();
        if (world->level != level)
            return world->player->death_cause.empty() ? "" : "he fell: " + world->player->death_cause;     // or the story took him along
    }
    if (!level->cleared)
        (*Commands::find("left"))({});
    if (!level->cleared)
        return "the map can't be cleared: " + world->hud->bars->quest_text;
    if (boss) {                                            // some deaths have a word of their own, a little later
        Driver::wait(4);
        listen();
        if (world->level != level)
            return "";
    }
    if (wanted)
        log("cleared: " + text::split(world->hud->bars->quest_text, "\n")[0]);
    if (!level->clear_portal)
        return pass(level->grid->back_pos);
    Vec2 portal = level->clear_portal->position();
    if (!level->grid->walkable_at(portal) || (opened.finite() && portal.distance_to(opened) > (level->tide || on_foot ? 220 : 90)))
        return text::format("the portal stands in a wall, or far away: %d %d, he was at %d %d", {portal.x, portal.y, opened.x, opened.y});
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

// What he is told.
std::string tap_line(int line) {
    StatusBars* bars = world->hud->bars;
    Vec2 finger{bars->quest_x + 20, 0};
    while (finger.y < 360 && bars->quest_line_at(finger) != line)
        finger.y += 4;
    return answer_to(world, [finger] { Driver::tap(finger); });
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
    auto home = [] { return RegionDefs::is_town(world->level->region); };
    for (int i = 0; i < 4 && !home(); i++) {               // something may still be read out to him meanwhile
        world->hud->portal_pressed.emit();
        Driver::wait_until([home] { return home() || world->popup(); }, 5);
        listen();
    }
    return home() ? "" : "no way to town";
}

// The waypoints are open, with the place chosen.
std::string travel() {
    Ref<Level> from = world->level;
    press("传送");
    Driver::wait(0.3);
    listen();                                              // an act begins with a word
    return Driver::wait_until([from] { return world->level != from.get(); }, 5) ? "" : "the waypoint leads nowhere";
}

// Quests that he hasn't taken yet are no lines: he looks for the mark over somebody's head, town by town.
std::string ask_round(Id quest) {
    if (!RegionDefs::is_town(world->level->region))
        return cast_portal();
    if (Quests::def(quest).id("kind") == "side"_id && !Quests::side_open(quest))
        return "the story isn't so far that somebody could ask for it";
    Id giver = Quests::def(quest).id("giver");
    TownNpc* npc = world->level->npc(giver);
    Id town = Quests::line_target(quest, world->level->region).town;
    if (town != world->level->region && (!npc || !npc->visible()) && SaveManager::get().waypoint_active(town)) {
        world->open_waypoints(town);
        Driver::wait(0.1);
        return travel();
    }
    return npc && npc->visible() ? talk_to(npc) : "nobody has " + quest.text() + " for him";
}

// Walks up to something and sees what comes of it.
std::string visit(Vec2 there) {
    if (Tide* tide = world->level->tide; tide && tide->has_cell(MapGrid::cell_of(there))) {
        Driver::wait_until([tide] { return tide->phase() == Tide::DRY && tide->until_flood() > 4; }, 30);
        world->player->set_position(there);                // quickly, while it is dry
    } else if (std::string stuck = get_to(world->level->grid->walkable_at(there) ? there : there + Vec2(0, 20)); !stuck.empty()) {
        return stuck;                                      // in front of what is solid
    }
    Driver::wait(0.3);
    slay();
    if (Driver::sees("那堆火"))
        return hold_fire(there);
    Driver::wait_until([] { return world->popup() || tree().group("quest_loot").empty(); }, 3);
    return "";
}

// What is gathered piece by piece begins with one that he comes upon by chance: his way leads him
// through that region, and there he takes up all that gleams. Where the tracker has no room for it, he
// does the same.
std::string look_round(Id quest) {
    for (Node* thing : tree().group("quest_loot"))
        return visit(static_cast<Node2D*>(thing)->position());
    if (Quests::state(quest) && quest != "relic"_id)
        return go_on();
    std::vector<Id> regions;
    if (quest == "relic"_id) {
        for (const Value& piece : Quests::class_chain().list("pieces"))
            if (Id region = piece.dict().id("region"); Quests::chain_piece_for(region) >= 0)
                regions.push_back(region);
    } else
        regions = Quests::regions_of(quest);
    if (regions.empty())
        return "there is nothing to be found";
    if (world->level->region != regions[0]) {
        world->go_to(regions[0]);
        return "";
    }
    return go_on();
}

std::string step(Id quest) {
    while (RegionDefs::is_town(world->level->region) && world->gathering()) {        // and he stays to the end
        Driver::wait(0.5);
        listen();
    }
    if (world->popup() && !listen())
        return "something is open: " + Driver::on_screen();
    int line = line_about(quest);
    TownNpc* waits = line < 0 ? world->level->npc(Quests::line_target(quest, world->level->region).npc) : nullptr;
    if (waits && waits->visible() && Quests::npc_mark(waits->id) == "?")
        return talk_to(waits);                             // one sees it over his head
    if (line < 0 && Quests::def(quest).id("kind") == "chain"_id)
        return look_round(quest);
    if (line < 0 && Quests::is_side(quest)) {
        if (!Quests::state(quest))
            return ask_round(quest);
        for (Id other : Quests::open_quests())             // there is room for two: first what is there
            if (Quests::is_side(other) && line < 0)
                line = line_about(other);
    }
    if (line < 0) {                                        // no room for its line, yet he knows that it is here, and follows the mark
        Vec2 mark = world->hud->minimap->quest_target();
        bool here = Quests::state(quest) && Quests::line_target(quest, world->level->region).region == world->level->region;
        return here && mark.finite() && !RegionDefs::is_town(world->level->region) ? visit(mark) : go_on();
    }
    log(text::split(world->hud->bars->quest_text, "\n")[size_t(line)]);
    world->hud->minimap->quest_npc = nullptr;
    std::string reply = tap_line(line);
    if (world->popup())
        return travel();
    if (auto* npc = dynamic_cast<TownNpc*>(world->hud->minimap->quest_npc.get())) {
        if (line == 0) {
            world->hud->minimap->quest_npc = nullptr;
            if (std::string wrong = arrow_misleads(npc->position()); !wrong.empty())
                return wrong;
        }
        return talk_to(npc);
    }
    if (Quests::is_side(quest) && reply.find("任务要去") != reply.npos && reply.find("往前走") == reply.npos) {
        Id first = Quests::current();                      // the way there is still shut: the story has to go on
        std::string stuck;
        for (int i = 0; i < 40 && stuck.empty() && !Quests::done(first); i++)
            stuck = step(first);
        return stuck;
    }
    Minimap* map = world->hud->minimap;
    if (reply.find("青色箭头") != reply.npos)
        return pass(map->side_spot);
    Vec2 arrow = reply.find("金色箭头走") != reply.npos ? map->quest_target() : NOWHERE;
    if (reply.find("粉色箭头") != reply.npos)
        arrow = static_cast<Node2D*>(tree().group("quest_loot")[0])->position();
    if (!arrow.finite())
        return go_on();
    return visit(arrow);
}

// Home by the portal, and back through it.
std::string go_home_and_back() {
    Ref<Level> land = world->level;
    if (std::string stuck = cast_portal(); !stuck.empty())
        return stuck;
    listen();
    Vec2 portal = NOWHERE;
    for (Node* node : world->level->actors->children())
        if (auto* one = dynamic_cast<TownPortal*>(node))
            portal = one->position();
    if (std::string stuck = portal.finite() ? pass(portal) : "no portal leads back"; !stuck.empty())
        return stuck;
    return world->level == land ? "" : "the town portal leads somewhere else";
}

// To somebody who sits in that town and knows of a fight; the tracker names him.
std::string next_fight(Id town) {
    if (world->level->region != town) {
        if (!RegionDefs::is_town(world->level->region))
            return go_on();
        world->open_waypoints(town);
        Driver::wait(0.1);
        return travel();
    }
    auto lines = text::split(world->hud->bars->quest_text, "\n");
    for (size_t i = 0; i < lines.size(); i++) {
        if (!text::begins(lines[i], "篝火边的") && !text::begins(lines[i], "沙洲尽头的"))
            continue;
        log(lines[i]);
        tap_line(int(i));
        auto* npc = dynamic_cast<TownNpc*>(world->hud->minimap->quest_npc.get());
        if (!npc)
            return "that line leads to nobody";
        world->hud->world_tapped.emit(npc->rect().center());
        if (!Driver::wait_until([] { return bool(world->popup()); }, 40))
            return "he can't reach " + npc->title;
        Driver::wait(0.2);
        Ref<Level> from = world->level;
        if (!press("开战") && !press(LakeSouls::info(npc->id).text("go", LakeSouls::GO)))
            return npc->title + " doesn't lead him anywhere";
        return Driver::wait_until([from] { return world->level != from.get(); }, 5) ? "" : "the fight never begins";
    }
    return "nobody here knows of a fight";
}

bool follow = Commands::add("follow", [](const Words& words) -> std::string {
    world = played_world();
    if (!world || words.empty())
        return "follow QUEST [STEPS] [restless | on_foot], in the land";
    Id what = wanted = words[0];
    bool town = RegionDefs::is_town(what), restless = words.back() == "restless";
    int most = words.size() > 1 ? std::atoi(words[1].c_str()) : 0;
    on_foot = words.back() == "on_foot";
    auto over = [&] { return town ? !Gates::next_map(what) : Quests::done(what); };
    world->player->invulnerable = true;
    Driver::wait(0.2);                                     // for those who only now come into the town
    for (int i = 0; i < (most ? most : 150) && !over(); i++) {
        std::string stuck;
        if (restless && !RegionDefs::is_town(world->level->region))
            stuck = i % 7 == 3 ? cast_portal() : go_home_and_back();
        if (stuck.empty() && !over())
            stuck = town ? next_fight(what) : step(what);
        if (!stuck.empty())
            return "stuck in " + world->level->region.text() + ": " + stuck + "\n" + world->hud->bars->quest_text;
    }
    return most || over() ? "" : "he follows the tracker and gets nowhere: " + world->hud->bars->quest_text;
});

}  // namespace

std::string walk_through(World* played) {
    world = played;
    world->player->invulnerable = true;
    return go_on();
}
