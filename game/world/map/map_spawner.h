#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/ground/map_grid.h"

class Monster;

// A group of monsters that is planned for a place on the map. Its monsters are created when the hero comes near.
struct PendingGroup {
    std::vector<Id> kinds;                // one entry per member
    bool champion = false, deep = false;  // `deep`: an elite group of the hardest kind
    Vec2 at;
    int zone = 0;  // difficulty: 0 easy, 1 medium, 2 hard
    Cell block;
    uint32_t seed = 0;     // seed for creating it, so that its monsters don't depend on when that happens
    bool spawned = false;  // also set to cancel the group
};

// A wave: a group of monsters that attacks while the hero fights in a block.
struct WaveRecord {
    Cell block;
    // How it comes. "door": just inside the entrance of the block, when the hero enters. "pincer": from two
    // sides. "reinforce": when the monsters of the block are dead.
    Id style;
    std::vector<Id> kinds;
    bool champion = false;
    int zone = 0;
    std::vector<Vec2> at;  // one or two places where its monsters appear
    Vec2 trigger;
    // px; the wave starts when the hero is this near to `trigger`; 0: only other events start it.
    double radius = 0;
    bool fired = false, done = false;  // `fired`: the wave was called; `done`: its monsters have been created
};

// Decides which monsters a level has and where they wait. Every monster gets the marks "zone" and "block"
// (see `PendingGroup`), and "deep" if it belongs to a deep elite group.
class MapSpawner {
public:
    struct PackRoll {
        std::vector<Id> kinds;
        bool champion = false;
        int base = 0;  // number of members before the player's setting for the number of monsters is applied
    };

    // Plans the groups and waves of a map. `count` is the player's setting for the number of monsters, 0 to
    // 2. If `lazy` is true, the groups stay in `grid.pending` and the result is empty. Otherwise the monsters
    // are created at once and returned.
    static std::vector<Monster*> populate(MapGrid& grid, const Dict& record, Node2D* parent, bool lazy = false,
                                          int count = 0);
    static std::vector<Monster*> spawn_pending(PendingGroup& group, const MapGrid& grid, Node2D* parent);
    static std::vector<Monster*> spawn_wave(const WaveRecord& wave, const MapGrid& grid, Node2D* parent,
                                            Random& random);
    // Factor on the experience for a kill: with twice as many monsters, all of them together give less than
    // twice the experience. `tier`: "normal", "champion" or "elite".
    static double xp_mult(int count, Id tier);

    // For classes that place packs themselves. `set_count` sets the player's setting for the number of
    // monsters, which `pick_kinds` uses.
    static void set_count(int count);
    static PackRoll pick_kinds(const Dict& record, Random& random, int zone);
    static std::vector<Id> elite_kinds(const Dict& record, Random& random, bool deep);

    static Cell block_of(const Node* monster);  // the monster's mark "block"; {-1, -1} if it has none
};
