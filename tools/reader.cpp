#include "engine/app/driver.h"
#include "engine/app/commands.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/quests/lake_souls.h"
#include "game/quests/quests.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/status_bars.h"
#include "game/world/level.h"
#include "game/world/people/townsfolk.h"
#include "game/world/popups.h"
#include "game/world/things/town_npc.h"
#include "game/world/ways/gates.h"
#include "game/world/world.h"
#include "tools/played.h"
#include "tools/walker.h"

// `follow tusk` simulates a player who has never heard of the game, but can't be harmed. He reads the quest
// tracker, taps the line about that quest, and goes where it leads him, through gates, portals and waypoints, until
// the quest is done. Where the tracker doesn't help him, he reports it: a real player would be stuck there too.
//
// A number after the quest limits the steps. `restless`: before every step outside a town he goes home by the
// portal and comes back through it, and sometimes stays home. `on_foot`: he walks everywhere instead of being
// placed there. With a town instead of a quest he accepts every fight that people offer there, until all are won.
namespace {

World* world = nullptr;

int line_about(Id quest) {
    auto lines = text::split(world->hud->bars->quest_text, "\n");
    std::string side = "· " + Quests::def(quest).text("title") + "：";
    for (size_t i = 0; i < lines.size(); i++)
        if (Quests::is_side(quest) ? lines[i].starts_with(side)
                                   : lines[i].starts_with("当前目标") || lines[i].find("找洛温") != side.npos)
            return int(i);
    bool near = RegionDefs::side_home(Quests::line_target(quest, world->level->region).region) == world->level->region;
    for (size_t i = 0; i < lines.size(); i++)
        if (near && lines[i].starts_with("支线「"))  // the line is hidden, but he knows that the quest is here
            return int(i);
    return -1;
}

// Taps a line of the tracker and returns the toasts that answer.
std::string tap_line(int line) {
    StatusBars* bars = world->hud->bars;
    Vec2 finger{bars->quest_x + 20, 0};
    while (finger.y < 360 && bars->quest_line_at(finger) != line)
        finger.y += 4;
    return answer_to(world, [finger] { Driver::tap(finger); });
}

// The person to whom the tracker sends him. If he stands beside that person already, there is no
// arrow, and the name is taken from `reply`.
TownNpc* told_of(const std::string& reply) {
    if (auto* npc = dynamic_cast<TownNpc*>(world->hud->minimap->quest_npc.get()))
        return npc;
    for (auto& [id, npc] : world->level->npcs)
        if (npc && npc->visible() && reply.find("箭头找" + npc->title) != reply.npos)
            return npc;
    return nullptr;
}

// Walks up to a person with a quest marker and listens to the end.
std::string talk_to(TownNpc* npc) {
    std::string mark = Quests::npc_mark(npc->id);
    if (mark != "!" && mark != "?")
        return npc->title + " has no quest marker";
    std::string name = npc->title;  // a copy, because a dialogue can take the hero to another land, without this person
    Walker::log(name + " " + mark);
    world->hud->world_tapped.emit(npc->rect().center());
    Ref<Level> from = world->level;
    if (!Driver::wait_until(
            [&] { return world->popups->shown() || world->level != from.get() || world->townsfolk->is_gathering(); },
            40))
        return "the hero can't reach " + name;
    return Walker::listen() ? "" : "the dialogue with " + name + " never ends";
}

// A quest that hasn't been accepted has no line in the tracker. He looks for the marker over its
// giver, town by town.
std::string ask_round(Id quest) {
    if (!world->level->town)
        return Walker::cast_portal();
    if (Quests::def(quest).id("kind") == "side"_id && !Quests::side_open(quest))
        return "this side quest isn't available at this point of the story";
    Id giver = Quests::def(quest).id("giver");
    TownNpc* npc = world->level->npc(giver);
    Id town = Quests::line_target(quest, world->level->region).town;
    if (town != world->level->region && (!npc || !npc->visible()) && SaveManager::get().waypoint_active(town)) {
        world->open_waypoints(town);
        Driver::wait(0.1);
        return Walker::travel();
    }
    return npc && npc->visible() ? talk_to(npc) : "the person who gives the quest " + quest.text() + " isn't here";
}

// A collection begins when the hero finds its first piece by chance. So he walks through that region
// and picks up everything that gleams. He does the same when the tracker has no room for the quest.
std::string look_round(Id quest) {
    for (Node* thing : tree().group("quest_loot"))
        return Walker::visit(static_cast<Node2D*>(thing)->position());
    if (Quests::state(quest) && quest != "relic"_id)
        return Walker::go_on();
    std::vector<Id> regions;
    if (quest == "relic"_id) {
        for (const Value& piece : Quests::class_chain().list("pieces"))
            if (Id region = piece.dict().id("region"); Quests::chain_piece_for(region) >= 0)
                regions.push_back(region);
    } else
        regions = Quests::regions_of(quest);
    if (regions.empty())
        return "no land has a piece of this collection";
    if (world->level->region != regions[0]) {
        world->go_to(regions[0]);
        return "";
    }
    return Walker::go_on();
}

std::string step(Id quest) {
    while (world->level->town && world->townsfolk->is_gathering()) {  // he stays until the end
        Driver::wait(0.5);
        Walker::listen();
    }
    if (world->popups->shown() && !Walker::listen())
        return "a popup doesn't close:\n" + Driver::describe_screen();
    int line = line_about(quest);
    TownNpc* waits = line < 0 ? world->level->npc(Quests::line_target(quest, world->level->region).npc) : nullptr;
    if (waits && waits->visible() && Quests::npc_mark(waits->id) == "?")
        return talk_to(waits);  // the marker is visible over the person's head
    if (line < 0 && Quests::def(quest).id("kind") == "chain"_id)
        return look_round(quest);
    if (line < 0 && Quests::is_side(quest)) {
        if (!Quests::state(quest))
            return ask_round(quest);
        for (Id other : Quests::open_quests())  // the tracker shows two side quests: first do those that it shows
            if (Quests::is_side(other) && line < 0)
                line = line_about(other);
    }
    if (line < 0) {  // the tracker has no room for this quest: follow its marker on the map, if it is in this land
        Vec2 mark = world->hud->minimap->quest_target();
        bool here =
            Quests::state(quest) && Quests::line_target(quest, world->level->region).region == world->level->region;
        return here && mark.finite() && !world->level->town ? Walker::visit(mark) : Walker::go_on();
    }
    Walker::log(text::split(world->hud->bars->quest_text, "\n")[size_t(line)]);
    world->hud->minimap->quest_npc = nullptr;
    std::string reply = tap_line(line);
    if (world->popups->shown())
        return Walker::travel();
    if (TownNpc* npc = told_of(reply)) {
        if (line == 0) {
            world->hud->minimap->quest_npc = nullptr;
            if (std::string wrong = Walker::arrow_misleads(npc->position()); !wrong.empty())
                return wrong;
        }
        return talk_to(npc);
    }
    if (Quests::is_side(quest) && reply.find("任务要去") != reply.npos && reply.find("往前走") == reply.npos) {
        Id first = Quests::current();  // the way there is still closed: continue the main story first
        std::string stuck;
        for (int i = 0; i < 40 && stuck.empty() && !Quests::done(first); i++)
            stuck = step(first);
        return stuck;
    }
    Minimap* map = world->hud->minimap;
    if (reply.find("青色箭头") != reply.npos)
        return Walker::pass(map->side_spot);
    Vec2 arrow = reply.find("金色箭头走") != reply.npos ? map->quest_target() : NOWHERE;
    if (reply.find("粉色箭头") != reply.npos)
        arrow = static_cast<Node2D*>(tree().group("quest_loot")[0])->position();
    if (!arrow.finite())
        return Walker::go_on();
    return Walker::visit(arrow);
}

// Talks to a person in that town who offers a fight; the tracker names the person.
std::string next_fight(Id town) {
    if (world->level->region != town) {
        if (!world->level->town)
            return Walker::go_on();
        world->open_waypoints(town);
        Driver::wait(0.1);
        return Walker::travel();
    }
    auto lines = text::split(world->hud->bars->quest_text, "\n");
    for (size_t i = 0; i < lines.size(); i++) {
        if (!lines[i].starts_with("篝火边的") && !lines[i].starts_with("沙洲尽头的"))
            continue;
        Walker::log(lines[i]);
        tap_line(int(i));
        auto* npc = dynamic_cast<TownNpc*>(world->hud->minimap->quest_npc.get());
        if (!npc)
            return "the tracker's line about the fight leads to nobody";
        world->hud->world_tapped.emit(npc->rect().center());
        if (!Driver::wait_until([] { return bool(world->popups->shown()); }, 40))
            return "the hero can't reach " + npc->title;
        Driver::wait(0.2);
        Ref<Level> from = world->level;
        if (!Walker::press("开战") && !Walker::press(LakeSouls::info(npc->id).text("go", LakeSouls::GO)))
            return npc->title + " offers no fight";
        return Driver::wait_until([from] { return world->level != from.get(); }, 5) ? "" : "the fight doesn't begin";
    }
    return "the tracker names nobody in this town who offers a fight";
}

bool follow = Commands::add("follow", [](const Words& words) -> std::string {
    Walker::world = world = played_world();
    if (!world || words.empty())
        return world ? "usage: follow QUEST|TOWN [STEPS] [restless | on_foot]" : NO_HERO;
    Id what = words[0];
    bool town = RegionDefs::is_town(what), restless = words.back() == "restless";
    int most = int(words.number(1));
    Walker::on_foot = words.back() == "on_foot";
    Walker::by_story = !Quests::is_side(what);
    Walker::tells = true;
    auto over = [&] { return town ? !Gates::next_map(what) : Quests::done(what); };
    world->player->invulnerable = true;
    Driver::wait(0.2);  // some people only appear a moment after the start
    for (int i = 0; i < (most ? most : 150) && !over(); i++) {
        std::string stuck;
        if (restless && !world->level->town)
            stuck = i % 7 == 3 ? Walker::cast_portal() : Walker::go_home_and_back();
        if (stuck.empty() && !over())
            stuck = town ? next_fight(what) : step(what);
        if (!stuck.empty())
            return "stuck in " + world->level->region.text() + ": " + stuck + "\n" + world->hud->bars->quest_text;
    }
    // He waits for the final scene of the act.
    for (int i = 0; i < 60 && SaveManager::get().progress().has("ending_due"); i++) {
        Driver::wait(0.5);
        Walker::listen();
    }
    return most || over() ? ""
                          : "the tracker didn't lead the hero to the end of the quest: " + world->hud->bars->quest_text;
});

}  // namespace
