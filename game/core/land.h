#pragma once
#include "engine/values/id.h"

#include <memory>
#include <vector>

class MapGrid;

// The land that the hero is in, and what counts there. Every Level is one, made whole with it: `here()` is the
// one that came into the game last and hasn't left it, so that nobody sets these one by one, or clears them.
// A new rule is a line here and one in the constructor.
class Land {
public:
    static const Land& here();                  // plain and without a map while there is none

    explicit Land(Id region = {}, int tier = 0);
    ~Land() { leave(); }
    void enter();
    void leave();

    Id region;
    int tier;                                   // the hero's when it was built
    std::shared_ptr<MapGrid> grid;              // all levels have one
    bool boss_fight = false;                    // the hero stands in the arena of a living boss

    int act;                                    // counted from 0
    bool town;
    bool echo;                                  // the best affixes roll there alone
    int loot_step;                              // of the difficulty: 0 story, 1 to 3 nightmares, 3 and up the abyss
    double mob_life = 1, mob_dmg = 1;           // factors for monsters

private:
    static inline std::vector<const Land*> _entered;
};
