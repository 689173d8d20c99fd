#pragma once
#include "engine/values/id.h"
#include "engine/values/random.h"

#include <string>
#include <vector>

class Monster;

// What makes a champion or an elite more than a big one of its kind: nine gifts, drawn by rank
// and difficulty.
class MonsterAffixes {
public:
    static constexpr double CHAMPION_LIFE = 3, CHAMPION_DAMAGE = 1.4, CHAMPION_SCALE = 1.1;
    static constexpr double TOUGH_LIFE = 2, SWIFT_SPEED = 1.4, SWIFT_MOVE = 1.25, BERSERK_DAMAGE = 1.5;
    static constexpr double LEECH = 0.05;             // of max life, a blow, however many it strikes

    static void roll(Monster* monster, Id rank, int tier, Random& rng, int extra = 0);     // rank: "champion", "elite"
    static void apply(Monster* monster);              // the effects of all it has; once, after set_level
    static void ensure_ring(Monster* monster);        // the light on the ground under the great ones
    static std::string describe(const Monster* monster);       // "迅捷 · 坚韧"
    static bool has(const Monster* monster, Id affix);
    static Id elem_of(Id affix);

    // Called by the monster itself.
    static void tick(Monster* monster, double delta);
    static void on_hurt(Monster* monster);
    static void on_died(Monster* monster);
    static void leech(Monster* monster);
};
