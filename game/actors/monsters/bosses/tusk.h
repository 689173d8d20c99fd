#pragma once
#include "game/actors/monsters/boss.h"

// The first boss of the game. He slashes twice at close targets and leaps at distant ones. Three times in the fight he
// screams to call imps into the arena. Below half of his life he gets faster.
class Tusk : public Boss {
protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _reset_ai() override;
    bool _in_flight() const override { return state == "leap"_id; }
    bool _is_unstoppable() const override { return _in_flight() || state == "scream"_id || state == "leap_warn"_id; }
    double _pace(Id move) const override { return move == "slash"_id ? _speed() : 1; }

private:
    static constexpr double SCREAMS[] = {0.75, 0.5, 0.25};  // shares of his life at which he screams
    static constexpr double SCREAM = 1, CROUCH = 0.25;      // s
    static constexpr double ENRAGED_SPEED = 1.3;            // factor on his speed below half of his life

    double _speed() const { return _is_enraged ? ENRAGED_SPEED : 1; }
    void _scream();
    void _call_imps();
    void _enrage();
    void _slash(Actor* target);
    void _hit_once(Actor* target, Vec2 dir, double swing);
    void _leap(Vec2 to);
    void _fly();

    int _screams = 0;
    bool _is_enraged = false;
    Vec2 _from, _to;  // start and end of the leap
};
