#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/ground/map_grid.h"

class Monster;

// A group that stands somewhere on the map and is made once the hero comes near.
struct PendingGroup {
    std::vector<Id> kinds;             // one for each member
    bool champion = false, deep = false;
    Vec2 at;
    int zone = 0;                      // 0 easy to 2 hard
    Cell block;
    uint32_t seed = 0;                 // whenever it is made, it is the same
    bool spawned = false;              // also set to call it off
};

// A group that comes while the hero fights in a block.
struct WaveRecord {
    Cell block;
    Id style;                          // "door" behind the entrance, "pincer" from both sides, "reinforce" once the block is quiet
    std::vector<Id> kinds;
    bool champion = false;
    int zone = 0;
    std::vector<Vec2> at;              // one place or two
    Vec2 trigger;
    double radius = 0;                 // px around the trigger; 0: not by coming near
    bool fired = false, done = false;
};

// Decides which monsters a level holds and where they wait. Every monster carries the marks "zone",
// "block" (a list of two numbers) and, in a deep elite group, "deep".
class MapSpawner {
public:
    struct PackRoll {
        std::vector<Id> kinds;
        bool champion = false;
        int base = 0;                  // members before the count setting
    };

    // `count` is the player's setting 0 to 2. Lazy: groups wait in grid.pending and nothing is returned.
    static std::vector<Monster*> populate(MapGrid& grid, const Dict& record, Node2D* parent, bool lazy = false, int count = 0);
    static std::vector<Monster*> spawn_pending(PendingGroup& group, const MapGrid& grid, Node2D* parent);
    static std::vector<Monster*> spawn_wave(const WaveRecord& wave, const MapGrid& grid, Node2D* parent, Random& random);
    static double xp_mult(int count, Id tier);       // of a "normal", "champion" or "elite" kill

    // For levels that place their packs by themselves: the setting first, then the rolls.
    static void set_count(int count);
    static PackRoll pick_kinds(const Dict& record, Random& random, int zone);
    static std::vector<Id> elite_kinds(const Dict& record, Random& random, bool deep);

    static Cell block_of(const Node* monster);       // {-1, -1} without the mark
};
