#pragma once
#include "engine/canvas/node2d.h"
#include "game/core/land.h"
#include "game/ground/map_grid.h"

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

class AdAltar;
class Boss;
class BossStage;
class CurseGround;
class EchoGate;
class LandPart;
class MapPainter;
class Monster;
class SealedChest;
class Shrine;
class TownNpc;
class TownPortal;

// A region that has been built and can be played: its map, its scene layers and everything on them. The level being
// played is a child of `Scene::view`. Up to three others are parked: they are out of the node tree, but keep their
// monsters, loot and state, so that the hero can come back.
//
// The words for places in the game:
//   region   a place of the story, with its record in data/regions
//   map      the grid of cells that was generated or drawn for a region (`MapGrid`)
//   block    a square part of a generated map
//   route    the blocks of a generated map from its entrance to its exit or boss
//   level    a region that has been built for the hero, with its map, monsters and objects
//   land     the rules of a level, such as the strength of its monsters (`Land`, the base class of `Level`)
class Level : public Node2D, public Land {
public:
    using Land::Land;

    int mob_count = 0;  // the setting "monster_count" when the packs of monsters were placed, 0 to 2

    Ref<MapPainter> painter;  // draws the map; null on boss stages and on the ghost ship
    Node2D* loot = nullptr;   // parent of the loot and quest items on the ground
    // Parent of the hero, monsters, people and standing objects; its children are drawn in the order of their y.
    Node2D* actors = nullptr;
    Node2D* glows = nullptr;  // parent of glows, such as those of lamps; drawn above the darkness of the lighting

    Ref<BossStage> stage;           // the painted arena, if the region is a boss stage; otherwise null
    Ref<CurseGround> drawn_ground;  // the ground of a hand-drawn map (the ghost ship); otherwise null
    Ref<Boss> boss;
    std::vector<std::pair<Id, Ref<TownNpc>>> npcs;  // townspeople, in the order in which they were placed
    TownNpc* npc(Id id) const;                      // null if this person isn't in the level
    std::vector<Ref<Shrine>> shrines;
    Ref<AdAltar> altar;
    Ref<EchoGate> echo_gate;
    Ref<SealedChest> sealed;           // chest that an elite monster has left behind
    std::vector<Ref<LandPart>> parts;  // special rules of the region, such as a tide, a storm or traps
    Vec2 dry_spot(Vec2 at) const;      // `at` or, if a tide floods it, a dry place near it if there is one
    Id onlooker;  // person from the town who watches the boss fight here (see `Onlooker`); empty if there is none

    // State of the minimap, stored when the hero leaves the level: one byte per cell, 1 if it is explored.
    std::vector<uint8_t> seen;
    bool exit_found = false;

    // --- progress towards clearing the map

    RefSet<Monster> mobs;                                  // monsters that must die before the map is cleared
    std::unordered_map<Cell, RefSet<Monster>> block_mobs;  // living monsters that belong to a map block
    int route_i = 0;  // index in `grid->route` of the farthest block that the hero has entered
    bool cleared = false;
    Ref<TownPortal> clear_portal;  // portal that leads out of a cleared map; null until it opens
    Ref<TownPortal> portal;        // the end of the town portal that is in this level

    // Returns true if the quest that the region's record names under `key` (such as "day_after") is done.
    bool quest_done(Id key) const;
    Id side_area() const;  // region to which the map's side entrance leads; empty if there is none

protected:
    void _enter() override { enter(); }
    void _exit() override { leave(); }
};
