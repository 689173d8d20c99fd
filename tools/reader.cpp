#include "engine/app/driver.h"
#include "engine/app/script.h"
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

// "follow tusk" sends somebody who has never heard of the game and is never harmed: he reads the
// lines of the tracker, taps the one about that quest, and goes where it leads him, through gates,
// portals and waypoints, until the quest is done. Where the lines leave him helpless, he says so:
// then a player would be stuck there too. A number behind it: only so many steps. `restless`: before
// everything he does out there he goes home by the portal and comes back through it; now and then he
// forgets to. `on_foot`: he walks, where he otherwise stands at once. A town in place of the quest: he sits
// down with everybody there who knows of a fight, until all of them are won.
namespace {

World* world = nullptr;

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

// To whom the tracker sends him; also when he stands beside him already and needs no arrow.
TownNpc* told_of(const std::string& reply) {
    if (auto* npc = dynamic_cast<TownNpc*>(world->hud->minimap->quest_npc.get()))
        return npc;
    for (auto& [id, npc] : world->level->npcs)
        if (npc && npc->visible() && reply.find("箭头找" + npc->title) != reply.npos)
            return npc;
    return nullptr;
}

// Walks up to somebody with a mark over his head and hears him out.
std::string talk_to(TownNpc* npc) {
    std::string mark = Quests::npc_mark(npc->id);
    if (mark != "!" && mark != "?")
        return "there is no mark over " + npc->title;
    std::string name = npc->title;                         // he may be left behind before he has finished
    Walker::log(name + " " + mark);
    world->hud->world_tapped.emit(npc->rect().center());
    Ref<Level> from = world->level;                        // what he has read before may lead on at once
    if (!Driver::wait_until([&] { return world->popups->shown() || world->level != from.get() || world->townsfolk->gathering(); }, 40))
        return "he can't reach " + name;
    return Walker::listen() ? "" : name + " doesn't stop talking";
}

// Quests that he hasn't taken yet are no lines: he looks for the mark over somebody's head, town by town.
std::string ask_round(Id quest) {
    if (!world->level->town)
        return Walker::cast_portal();
    if (Quests::def(quest).id("kind") == "side"_id && !Quests::side_open(quest))
        return "the story isn't so far that somebody could ask for it";
    Id giver = Quests::def(quest).id("giver");
    TownNpc* npc = world->level->npc(giver);
    Id town = Quests::line_target(quest, world->level->region).town;
    if (town != world->level->region && (!npc || !npc->visible()) && SaveManager::get().waypoint_active(town)) {
        world->open_waypoints(town);
        Driver::wait(0.1);
        return Walker::travel();
    }
    return npc && npc->visible() ? talk_to(npc) : "nobody has " + quest.text() + " for him";
}

// What is gathered piece by piece begins with one that he comes upon by chance: his way leads him
// through that region, and there he takes up all that gleams. Where the tracker has no room for it, he
// does the same.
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
        return "there is nothing to be found";
    if (world->level->region != regions[0]) {
        world->go_to(regions[0]);
        return "";
    }
    return Walker::go_on();
}

std::string step(Id quest) {
    while (world->level->town && world->townsfolk->gathering()) {        // and he stays to the end
        Driver::wait(0.5);
        Walker::listen();
    }
    if (world->popups->shown() && !Walker::listen())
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
        Id first = Quests::current();                      // the way there is still shut: the story has to go on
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

// To somebody who sits in that town and knows of a fight; the tracker names him.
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
        if (!text::begins(lines[i], "篝火边的") && !text::begins(lines[i], "沙洲尽头的"))
            continue;
        Walker::log(lines[i]);
        tap_line(int(i));
        auto* npc = dynamic_cast<TownNpc*>(world->hud->minimap->quest_npc.get());
        if (!npc)
            return "that line leads to nobody";
        world->hud->world_tapped.emit(npc->rect().center());
        if (!Driver::wait_until([] { return bool(world->popups->shown()); }, 40))
            return "he can't reach " + npc->title;
        Driver::wait(0.2);
        Ref<Level> from = world->level;
        if (!Walker::press("开战") && !Walker::press(LakeSouls::info(npc->id).text("go", LakeSouls::GO)))
            return npc->title + " doesn't lead him anywhere";
        return Driver::wait_until([from] { return world->level != from.get(); }, 5) ? "" : "the fight never begins";
    }
    return "nobody here knows of a fight";
}

bool follow = Commands::add("follow", [](const Words& words) -> std::string {
    Walker::world = world = played_world();
    if (!world || words.empty())
        return "follow QUEST [STEPS] [restless | on_foot], in the land";
    Id what = words[0];
    bool town = RegionDefs::is_town(what), restless = words.back() == "restless";
    int most = int(words.number(1));
    Walker::on_foot = words.back() == "on_foot";
    Walker::by_story = !Quests::is_side(what);
    Walker::tells = true;
    auto over = [&] { return town ? !Gates::next_map(what) : Quests::done(what); };
    world->player->invulnerable = true;
    Driver::wait(0.2);                                     // for those who only now come into the town
    for (int i = 0; i < (most ? most : 150) && !over(); i++) {
        std::string stuck;
        if (restless && !world->level->town)
            stuck = i % 7 == 3 ? Walker::cast_portal() : Walker::go_home_and_back();
        if (stuck.empty() && !over())
            stuck = town ? next_fight(what) : step(what);
        if (!stuck.empty())
            return "stuck in " + world->level->region.text() + ": " + stuck + "\n" + world->hud->bars->quest_text;
    }
    for (int i = 0; i < 60 && SaveManager::get().progress().has("ending_due"); i++) {      // he hears the act out
        Driver::wait(0.5);
        Walker::listen();
    }
    return most || over() ? "" : "he follows the tracker and gets nowhere: " + world->hud->bars->quest_text;
});

}  // namespace
