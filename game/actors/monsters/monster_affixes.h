#pragma once
#include "engine/values/id.h"
#include "engine/values/random.h"

#include <string>
#include <vector>

class Monster;

// Affixes are special abilities, such as more speed or life. Champions and elites can get random ones. A monster's
// record can also name some under "innate".
class MonsterAffixes {
public:
    // Factors of champions, and of single affixes.
    static constexpr double CHAMPION_LIFE = 3, CHAMPION_DAMAGE = 1.4, CHAMPION_SCALE = 1.1;
    static constexpr double TOUGH_LIFE = 2, SWIFT_SPEED = 1.4, SWIFT_MOVE = 1.25, BERSERK_DAMAGE = 1.5;
    static constexpr double LEECH = 0.05;  // share of its full life that the affix "leech" restores after a hit

    // Gives random affixes to a monster and applies them. A champion also gets more life and damage. `rank`:
    // "champion" or "elite"; `tier`: the difficulty, see `Tiers`; `extra`: number of affixes that are added to the
    // usual number for this rank and difficulty.
    static void roll(Monster* monster, Id rank, int tier, Random& rng, int extra = 0);
    // Changes the stats of a monster by its affixes. Call it once for each monster, after `set_level`. `roll` does it
    // itself.
    static void apply(Monster* monster);
    static void ensure_ring(Monster* monster);            // adds or updates the ring of light under a champion or elite
    static std::string describe(const Monster* monster);  // for example "迅捷 · 坚韧"
    static bool has(const Monster* monster, Id affix);
    static Id elem_of(Id affix);

    // `Monster` calls these: each tick, after a hit that the monster survives, after its death, and when it has hit
    // somebody.
    static void tick(Monster* monster, double delta);
    static void on_hurt(Monster* monster);
    static void on_died(Monster* monster);
    static void leech(Monster* monster);
};
