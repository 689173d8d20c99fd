#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/ground/map_grid.h"

class Monster;

// A group of monsters that is planned for a place on the map. They are usually created when the hero comes near.
struct PendingGroup {
    std::vector<Id> kinds;                // one entry for each monster
    bool champion = false, deep = false;  // `deep`: an elite group of the hardest kind
    Vec2 at;
    int zone = 0;  // difficulty: 0 easy, 1 medium, 2 hard
    Cell block;
    uint32_t seed = 0;     // random seed for creating its monsters, so that they don't depend on when that happens
    bool spawned = false;  // its monsters have been created, or must not be created any more
};

// A wave: monsters of a block that aren't there at first, but appear when the hero comes or fights there.
struct WaveRecord {
    Cell block;
    // When and where it usually appears. "door": in front of the hero when he enters the block. "pincer": on two sides
    // of him when he comes to its middle. "reinforce": at the door of the next block, when the block's other monsters
    // are dead.
    Id style;
    std::vector<Id> kinds;
    bool champion = false;
    int zone = 0;
    std::vector<Vec2> at;  // one or two positions where its monsters appear
    // The wave starts at the latest when the hero is within `radius` px of `trigger`. If `radius` is 0, it starts when
    // the other monsters of the block are dead.
    Vec2 trigger;
    double radius = 0;
    bool fired = false, done = false;  // `fired`: the wave has started; `done`: its monsters have been created
};

// Decides which monsters a generated map has and where they wait, and creates them. Each of these monsters gets the
// marks (`Node::set_mark`) "zone" and "block", with the values of the same fields of its `PendingGroup` or
// `WaveRecord`. Monsters of deep groups also get the mark "deep".
class MapSpawner {
public:
    struct PackRoll {
        std::vector<Id> kinds;
        bool champion = false;
        int base = 0;  // number of monsters at the lowest setting for their number
    };

    // Plans the groups and waves of a map. `count` is the player's setting for the number of monsters, 0 to 2. If
    // `lazy` is true, the groups wait in `grid.pending`, and the result is empty. Otherwise the monsters of all groups
    // are created at once and returned.
    static std::vector<Monster*> populate(MapGrid& grid, const Dict& record, Node2D* parent, bool lazy = false,
                                          int count = 0);
    static std::vector<Monster*> spawn_pending(PendingGroup& group, const MapGrid& grid, Node2D* parent);
    static std::vector<Monster*> spawn_wave(const WaveRecord& wave, const MapGrid& grid, Node2D* parent,
                                            Random& random);
    // Returns the factor for the experience of a kill at the setting `count`. At higher settings most monsters give
    // less each, so that all of them together give at most 2.1 times the experience. `tier`: "normal", "champion" or
    // "elite".
    static double xp_mult(int count, Id tier);

    // For maps that aren't generated: these functions choose the monsters of a pack, and the caller places it.
    // `pick_kinds` uses the setting for the number of monsters that was passed to `set_count`.
    static void set_count(int count);
    static PackRoll pick_kinds(const Dict& record, Random& random, int zone);
    static std::vector<Id> elite_kinds(const Dict& record, Random& random, bool deep);

    static Cell block_of(const Node* monster);  // the monster's mark "block"; {-1, -1} if it has none
};
