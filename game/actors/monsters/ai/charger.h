#pragma once
#include "game/actors/monsters/monster.h"

// A monster that circles its target, then charges in a straight line, with a warning on the ground. If it
// runs into a wall, it is stunned. After a charge it bites once or twice and retreats.
class Charger : public Monster {
public:
    void announce_charge(
        Vec2 direction);  // starts a charge now, even if its cooldown isn't over or others are charging
    // Like `announce_charge`, for a charge that goes 3 tiles farther than `tiles`, but 5 to 11 tiles in all. `warn`: s.
    void announce_long_charge(Vec2 direction, double tiles, double warn);

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _reset_ai() override;

private:
    static constexpr int STAGGER_MS = 700;  // ms; shortest time between the charges of two monsters of the same kind
    static constexpr double LONGEST = 4;    // s; longest duration of a charge that something slows down
    Vec2 _run(Actor* target);
    Vec2 _bite(Actor* target);
    Vec2 _choose(double delta, Actor* target);
    void _begin_charge();
    void _end_charge();
    void _drop_fire();

    double _cd = 0, _bite_cd = 0;  // s
    int _bites = 0;
    Vec2 _dir, _from;  // direction and start of the charge
    Vec2 _trail_at;    // where it last dropped fire
    bool _hit = false;
    int _side = 1;  // direction in which it circles
};
