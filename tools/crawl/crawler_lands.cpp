#include "tools/crawl/crawler.h"

#include "engine/app/driver.h"
#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/ground/breakable.h"
#include "game/quests/quests.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/level.h"
#include "game/world/things/quest_item.h"
#include "game/world/things/quest_object.h"
#include "game/world/things/shrine.h"
#include "game/world/things/town_npc.h"
#include "game/world/ways/visits.h"
#include "game/world/world.h"
#include "tools/played.h"
#include "tools/story_state.h"

// Checks that everything in a land can be reached, and that its doors and its end lead somewhere.
namespace {

World* world = nullptr;
Crawl* crawl = nullptr;

// Returns true if the hero can walk to within `range` px of `thing`.
bool within_reach(Vec2 thing, double range) {
    const MapGrid& grid = *world->level->grid;
    constexpr double BODY = 7;  // px between the middle of his body and a wall
    Cell middle = MapGrid::cell_of(thing);
    for (int y = -2; y <= 2; y++)
        for (int x = -2; x <= 2; x++) {
            Cell cell = middle + Cell{x, y};
            Vec2 spot = thing.clamp(MapGrid::center(cell) - Vec2(1, 1) * (16 - BODY),
                                    MapGrid::center(cell) + Vec2(1, 1) * (16 - BODY));
            if (grid.walkable(cell) && spot.distance_to(thing) < range &&
                (cell == MapGrid::cell_of(grid.start) || !grid.find_path(grid.start, MapGrid::center(cell)).empty()))
                return true;
        }
    return false;
}

void walk_round() {
    const MapGrid& grid = *world->level->grid;
    auto check = [](const std::string& what, Vec2 at, double range) {
        if (at.finite() && !within_reach(at, range))
            crawl->fault("the hero can't reach " + what + text::format(" (%d %d)", {at.x, at.y}));
    };
    auto free_standing = [&](const std::string& what, Vec2 at, double range) {
        check(what, at, range);
        bool house = Frost::current && std::ranges::count(Frost::current->houses, at);
        if (!house && !grid.walkable_at(at))
            crawl->fault("an obstacle covers " + what + text::format(" (%d %d)", {at.x, at.y}));
    };
    for (Node* node : world->level->actors->children_copy())
        if (auto* object = dynamic_cast<QuestObject*>(node); object && !object->used)
            free_standing(object->kind.text(), object->position(), QuestObject::RANGE);
    for (Node* node : world->level->loot->children_copy())
        if (auto* item = dynamic_cast<QuestItem*>(node))
            free_standing(item->kind.text(), item->position(), QuestItem::PICK);
    for (Node* node : world->level->actors->children_copy())
        if (auto* chest = dynamic_cast<Breakable*>(node))
            check(chest->kind.text(), chest->position(), 48);
    for (Monster* enemy : world->level->mobs.all())
        check(enemy->kind.text(), enemy->position(), 60);
    for (const auto& [block, at] : grid.doors)
        check("a door between two rooms", at, 60);
    for (Shrine* shrine : world->level->shrines)
        check("a shrine", shrine->position(), Visits::TALK_RANGE);
    check("the waypoint", grid.waypoint_pos, Visits::TALK_RANGE);
    check("the way into the side area", grid.side_pos, Visits::TALK_RANGE);
    check("the way back", grid.back_pos, Visits::TALK_RANGE);
    check("the boss", grid.boss_pos, Visits::TALK_RANGE);
    if (world->level->town)
        check("the gate", grid.exit_pos, Visits::TALK_RANGE);
    if (Frost::current)
        for (Campfire* fire : Frost::current->fires)
            check("a fire", fire->position(), Campfire::REACH);
    for (auto& [id, npc] : world->level->npcs)
        if (npc)
            check(id.text(), npc->position(), Visits::TALK_RANGE);
}

void door(const std::string& what, Vec2 at, Id to) {
    if (!at.finite())
        return;
    Ref<Level> from = world->level;
    world->player->set_position(world->level->grid->nearest_walkable(at + Vec2(0, 20)));
    world->hud->world_tapped.emit(at);
    if (!Driver::wait_until([from] { return world->level != from.get(); }, 3))
        return crawl->fault(what + " doesn't open");
    if (world->level->region != to)
        crawl->fault(what + " leads to " + world->level->region.text() + " instead of " + to.text());
}

}  // namespace

void Crawl::lands() {
    crawl = this;
    ::world = world;
    // The second pass only visits two lands, where more appears once the ledger and the bell have been found.
    for (int pass = 0; pass < 2; pass++)
        for (const auto& [region, entry] : RegionDefs::regions()) {
            const Dict& record = RegionDefs::get_def(region);
            if (RegionDefs::is_curse(region) || (pass && region != "old_tomb_2"_id && region != "bell_tower_3"_id))
                continue;
            at = region.text();
            StoryState(pass ? 3 : 0, StoryState::TAKEN).apply();
            if (pass)
                Quests::add_item("ledger"), Quests::set_flag("bell");
            world->go_to(region);
            world->player->invulnerable = true;
            if (world->level->region != region) {
                fault("the hero can't travel there");
                continue;
            }
            Driver::wait(0.1);
            check_texts();
            tap_lines();
            walk_round();
            if (Id side = record.id("side"_id)) {
                door("the way into the side area", world->level->grid->side_pos, side);
                door("the way back", world->level->grid->back_pos, region);
            }
            if (!RegionDefs::is_town(region))
                if (std::string stuck = walk_through(world); !stuck.empty())
                    fault(stuck);
        }
}
