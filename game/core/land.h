#pragma once
#include "engine/values/id.h"

#include <memory>
#include <vector>

class MapGrid;

// The rules of one level: difficulty, strength of the monsters, and loot. here() returns those of the level that the
// hero is in. To add a rule, add a field and set it in the constructor.
//
// Four words for a place in the game, and how they differ:
// - region: a place with a record in data/regions (`RegionDefs`);
// - map: the grid of cells that was generated or drawn for a region (`MapGrid`);
// - level: a region that has been built for the hero, with its map, monsters and objects (`Level`);
// - land: the rules of a level. Every `Level` is also a `Land`. Code that may not include `Level` uses Land::here().
class Land {
public:
    // Returns the land that the hero is in. Outside the game world, returns a default land without a map.
    static const Land& here();

    explicit Land(Id region = {}, int tier = 0);
    ~Land() { leave(); }
    void enter();
    void leave();

    Id region;
    int tier;                       // difficulty tier (see `Tiers`) that the hero had chosen when the level was built
    std::shared_ptr<MapGrid> grid;  // null in the default land of here()
    bool boss_fight = false;        // the hero stands in the arena of a living boss

    int act;  // counted from 0
    bool town;
    bool echo;  // whether `region` is an echo region, where a stronger copy of a boss appears
    // How good the loot is: 0 on tier 0, 1 to 3 in the nightmares, 3 to 15 in the abyss. Depends on Tiers::eff().
    int loot_step;
    double mob_life = 1, mob_dmg = 1;  // factors on the life and damage of monsters

private:
    static inline std::vector<const Land*> _entered;
};
