#pragma once
#include "game/actors/monsters/boss.h"

// The first boss: two slashes up close, a leap onto the hero's place, three screams that pour imps
// into the arena, and rage below half his life.
class Tusk : public Boss {
protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _reset_ai() override;
    bool _unshaken() const override { return state == "scream"_id || state == "leap_warn"_id || state == "leap"_id; }

private:
    static constexpr double SCREAMS[] = {0.75, 0.5, 0.25};        // shares of his life
    static constexpr double SCREAM = 1, CROUCH = 0.25;            // s
    static constexpr double RAGE = 1.3;

    Vec2 _choose(Actor* target);
    void _slash(Actor* target);
    void _leap();
    void _call_imps();
    double _pace() const { return _rage ? RAGE : 1; }

    double _slash_cd = 0, _leap_cd = 0;     // s
    int _slashes = 0;                       // landed in this attack
    int _screams = 0;
    bool _rage = false;
    Vec2 _dir, _from, _to;                  // of the slash; of the leap
};
