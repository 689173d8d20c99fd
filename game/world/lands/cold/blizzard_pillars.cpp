#include "game/world/lands/cold/blizzard.h"

#include "engine/values/random.h"
#include "game/defs/quest_defs.h"
#include "game/ground/breakable.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/cold_spots.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/level.h"
#include "game/world/map/map_props.h"
#include "game/world/things/prop_sprite.h"
#include "game/world/things/quest_item.h"
#include "game/world/things/quest_object.h"
#include "game/world/things/shrine.h"

#include <algorithm>
#include <array>
#include <cmath>

// Minimum distances, in px, between a pillar that `_scatter` places and other things.
static constexpr double KEEP = 80;      // places where the hero must go
static constexpr double PICTURE = 100;  // flat decoration on the floor
static constexpr double BESIDE = 40;    // chests, which must stay visible
static constexpr double APART = 30;     // other breakable objects, rocks and trees

void Blizzard::_place_pillars(const Dict& record) {
    if (record.flag("pillar_marks")) {
        for (const MapMarker& marker : _level->grid->markers)
            if (marker.type == "Pillar"_id)
                _put_pillar(marker.cell);
    } else {
        _scatter(record.whole("pillar_cover", 7));
    }
    // Some quest items lie at the foot of a pillar. These pillars are added here.
    for (Node* node : _level->loot->children_copy())
        if (auto* item = dynamic_cast<QuestItem*>(node); item && item->has_mark("chain")) {
            List parts = QuestDefs::PART_CHAINS().dict(item->mark("chain").id()).list("list");
            if (parts[item->mark("part").whole()].dict().id("spot") == "pillar"_id)
                add_pillar(MapGrid::cell_of(item->position()) - Cell{0, 1});
        }
}

// Returns the number of an image for a pillar in that cell: the one whose nearest use is farthest away, so that
// neighbouring pillars mostly look different.
int Blizzard::_choose_image(Cell cell) const {
    std::array<double, IcePillar::LOOKS> away;
    away.fill(INFINITY);
    for (const Ref<IcePillar>& other : pillars)
        away[size_t(other->look)] =
            std::min(away[size_t(other->look)], other->position().distance_to(MapGrid::center(cell)));
    int first = int(hash_of({cell.x, cell.y}) % IcePillar::LOOKS);
    std::rotate(away.begin(), away.begin() + first, away.end());
    return int(std::ranges::max_element(away) - away.begin() + first) % IcePillar::LOOKS;
}

IcePillar* Blizzard::_put_pillar(Cell cell) {
    auto* pillar = new IcePillar(cell, _choose_image(cell));
    _level->grid->block(cell);
    pillars.push_back(_level->actors->add_child(pillar));
    return pillar;
}

IcePillar* Blizzard::add_pillar(Cell near, int reach) {
    Cell cell = ColdSpots::roomy_near(*_level->grid, near, reach);
    return cell.x < 0 ? nullptr : _put_pillar(cell);
}

void Blizzard::shatter(IcePillar* pillar) {
    pillar->broken = true;
    pillar->hide();
    _level->grid->unblock(pillar->cell);
}

void Blizzard::restore_pillars() {
    for (IcePillar* pillar : pillars)
        if (pillar && std::exchange(pillar->broken, false)) {
            pillar->show();
            _level->grid->block(pillar->cell);
        }
}

// Spreads pillars at random over the whole map, so that one is near almost everywhere. `gap`: approximate minimum
// distance between two pillars, in cells.
void Blizzard::_scatter(int gap) {
    const MapGrid& grid = *_level->grid;
    std::vector<Vec2> keep;
    for (Vec2 place : {grid.start, grid.waypoint_pos, grid.exit_pos})
        if (place.finite())
            keep.push_back(place);
    for (Vec2 house : Frost::current->houses) {
        keep.push_back(house);
        keep.push_back(house - Vec2(0, 40));
    }
    for (const Ref<Campfire>& fire : Frost::current->fires)
        keep.push_back(fire->position());
    std::vector<Vec2> pictures, standing;
    for (Node* layer : {_level->loot, _level->actors})
        for (Node* node : layer->children_copy())
            if (dynamic_cast<QuestItem*>(node) || dynamic_cast<QuestObject*>(node) || dynamic_cast<Shrine*>(node))
                keep.push_back(static_cast<Node2D*>(node)->position());
            else if (dynamic_cast<PropSprite*>(node))
                standing.push_back(static_cast<Node2D*>(node)->position());
    for (const MapMarker& marker : grid.markers)
        if (marker.type == "Prop"_id && MapProps::catalog(grid.tiles).find(marker.arg).flat)
            pictures.push_back(MapGrid::center(marker.cell));
    auto in_the_way = [&](Cell cell) {
        Vec2 at = MapGrid::center(cell);
        return std::ranges::any_of(grid.breakables_near(at, BESIDE),
                                   [at](Breakable* thing) {
                                       return thing->position().distance_to(at) <
                                              (thing->kind == "chest"_id ? BESIDE : APART);
                                   }) ||
               std::ranges::any_of(pictures, [at](Vec2 place) { return place.distance_to(at) < PICTURE; }) ||
               std::ranges::any_of(standing, [at](Vec2 place) { return place.distance_to(at) < APART; }) ||
               std::ranges::any_of(keep, [at](Vec2 place) { return place.distance_to(at) < KEEP; });
    };

    std::vector<Cell> free, placed;
    for (int y = 0; y < grid.size.y; y++)
        for (int x = 0; x < grid.size.x; x++)
            if (grid.walkable({x, y}))
                free.push_back({x, y});
    _random.shuffle(free);
    for (Cell cell : free) {
        if (std::ranges::any_of(placed, [&](Cell other) {
                return Vec2(cell.x - other.x, cell.y - other.y).length_squared() <= gap * gap;
            }))
            continue;
        Cell spot = ColdSpots::roomy_near(grid, cell, 3);
        if (spot.x < 0 || in_the_way(spot))
            spot = cell;
        if (!grid.walkable(spot) || in_the_way(spot))
            continue;
        placed.push_back(spot);
        _put_pillar(spot);
    }
}
