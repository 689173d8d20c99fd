#pragma once
#include "tests/arena.h"

#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"

// Replaces the hero. It records every hit instead of losing life, and is only dead if the test says so.
class Target : public Player {
public:
    struct Received {
        double ratio;
        Id by, in;       // the monster, and its state
        bool announced;  // a warning on the ground covered the hero until the hit
    };
    std::vector<Received> hits;
    double taken = 0;

    std::vector<Monster*> monsters_within(double px) const;
    void hurt(const EnemyHit& hit) override;

private:
    struct Lane {  // warning line of a charge; the charge hits after the line has disappeared
        Vec2 from, dir;
        double length, width;
    };
    bool _announced(const Monster* by) const;
    void _frame(double delta) override;  // checks the warnings on the ground
    std::vector<Lane> _lanes;
};

// An arena with a `Target` in the middle instead of a real hero.
struct Fight : Arena {
    explicit Fight(int cells = 40, uint64_t seed = 1);
    Target* hero;

    Monster* beside(Id kind, double px, int level = 10) { return monster(kind, middle() + Vec2(px, 0), level); }
    Boss* boss(Id kind, double px = 120) { return static_cast<Boss*>(beside(kind, px)); }
    void dance(const Monster* monster);  // call it in each tick: moves the hero away from the monster and back
    bool threatens() const;              // an attack warning is on the ground
    void leave();                        // removes the level for a second and brings it back
    static bool until(double seconds, const std::function<bool()>& so);

private:
    int64_t _begun;  // number of the tick in which the fight began
};

// True if nothing remains of the monster's last action: it is visible, on the ground, can be hit and blocks bodies.
bool is_back_to_normal(const Monster* monster);
