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
class Frost;
class LandPart;
class MapPainter;
class Monster;
class SealedChest;
class Shrine;
class Tide;
class TownNpc;
class TownPortal;

// One built region: its ground, its layers and everything on them. The one being played stands in
// the world's view; up to three others are parked outside the tree, each with all its monsters,
// loot and state, until the hero comes back.
class Level : public Node2D, public Land {
public:
    using Land::Land;

    int mob_count = 0;                                  // the player's setting when it was built

    Ref<MapPainter> painter;                            // of generated maps
    Node2D* loot = nullptr;                             // what lies on the ground
    Node2D* actors = nullptr;                           // everybody and all that stands, sorted by y
    Node2D* glows = nullptr;                            // above the darkness

    Ref<BossStage> stage;                               // the ground of a lord's place, laid by hand
    Ref<CurseGround> drawn;                             // the zones of a map drawn by hand
    Ref<Boss> boss;
    std::vector<std::pair<Id, Ref<TownNpc>>> npcs;      // in the order in which they were placed
    TownNpc* npc(Id id) const;                          // none when he isn't here
    std::vector<Ref<Shrine>> shrines;
    Ref<AdAltar> altar;
    Ref<EchoGate> echo_gate;
    Ref<SealedChest> sealed;
    std::vector<Ref<LandPart>> parts;                   // what the land has of its own
    template <class T>
    T* part() const {                                   // of that kind; none when it has none
        for (const Ref<LandPart>& part : parts)
            if (auto* found = dynamic_cast<T*>(part.get()))
                return found;
        return nullptr;
    }
    Ref<Tide> tide;
    Ref<Frost> frost;

    // What the minimap knew when the hero left.
    std::vector<uint8_t> seen;
    bool exit_found = false;

    // The way to its clearing.
    RefSet<Monster> mobs;                               // those whose deaths decide it
    std::unordered_map<Cell, RefSet<Monster>> block_mobs;      // of each block of the route
    int route_i = 0;                                    // the farthest block that the hero has entered
    bool cleared = false;
    Ref<TownPortal> clear_portal;                       // opened by it
    Ref<TownPortal> portal;                             // of a trip to town: one end in the land, the other in the town
    bool after(Id key) const;                           // the quest is done that the region's record names there: "day_after"
    Id side_area() const;                               // behind its side entrance; none: it has none

protected:
    void _enter() override { enter(); }
    void _exit() override { leave(); }
};
