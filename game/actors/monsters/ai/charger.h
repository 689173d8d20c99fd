#pragma once
#include "game/actors/monsters/monster.h"

// A monster that circles its target, then charges in a straight line, with a warning on the ground. If it runs into a
// wall, it is stunned. Otherwise it tries to bite the target once or twice after the charge, and then retreats.
class Charger : public Monster {
public:
    // Starts a charge, with its warning on the ground, even if the cooldown isn't over or others are charging.
    void announce_charge(Vec2 direction);
    // Does the same for a charge that is 3 tiles longer than `tiles`, but at least 5 and at most 11 tiles long. `warn`:
    // duration of the warning, s. Later charges of this monster keep both values.
    void announce_long_charge(Vec2 direction, double tiles, double warn);

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _reset_ai() override;

private:
    static constexpr int STAGGER_MS = 700;  // usual minimum between the charges of two monsters of the same kind
    static constexpr double LONGEST = 4;    // s after which a charge ends, even if the monster hasn't come far
    Vec2 _run(Actor* target);
    Vec2 _bite(Actor* target);
    Vec2 _choose(double delta, Actor* target);
    void _begin_charge();
    void _end_charge();
    void _drop_fire();

    double _cd = 0, _bite_cd = 0;  // s
    int _bites = 0;                // largest number of bites that it still makes before it retreats
    Vec2 _dir, _from;              // direction and start of the charge
    Vec2 _trail_at;                // where it last dropped fire
    bool _hit = false;             // this charge has hit its target
    int _side = 1;                 // direction in which it circles
};
