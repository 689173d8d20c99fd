#pragma once
#include "tests/arena.h"

#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"

// Stands in for the hero: takes every blow and remembers it, and lives or dies as it is told.
class Target : public Player {
public:
    struct Hit {
        double ratio;
        Id by, in;                          // the monster, and its state
        bool announced;                     // the ground had shown it: there, and until that moment
    };
    std::vector<Hit> hits;
    double taken = 0;

    std::vector<Monster*> monsters_within(double px) const;
    void hurt(const Strike& strike) override;

private:
    struct Lane {                           // of a charge; it is run when its line is gone
        Vec2 from, dir;
        double length, width;
    };
    bool _announced(const Monster* by) const;
    void _frame(double delta) override;     // looks at the ground
    std::vector<Lane> _lanes;
};

// An arena with that hero in its middle.
struct Fight : Arena {
    explicit Fight(int cells = 40, uint64_t seed = 1);
    Target* hero;

    Monster* beside(Id kind, double px, int level = 10) { return monster(kind, middle() + Vec2(px, 0), level); }
    Boss* boss(Id kind, double px = 120) { return static_cast<Boss*>(beside(kind, px)); }
    void dance(const Monster* monster);     // each tick: the hero leaves a monster and comes back to it
    bool threatens() const;                 // a blow is announced on the ground
    void leave();                           // the level goes away for a second, and comes back
    static bool until(double seconds, const std::function<bool()>& so);

private:
    int64_t _begun;                         // tick; they are counted over all tests
};

// Nothing is left on a monster of what it was doing: one sees it, can hit it, and runs into it.
bool whole(const Monster* monster);
