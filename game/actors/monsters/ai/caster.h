#pragma once
#include "game/actors/monsters/monster.h"

// A monster that keeps its distance and casts two spells in turn: a bolt, and a pool or geyser under its target. If the
// target comes too close, the monster can teleport away.
class Caster : public Monster {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;

private:
    void _bolt(Actor* target);
    void _pool();
    void _start_cast(Actor* target);
    void _after_cast();
    void _blink(Actor* target);
    void _blink_look();

    double _cd = 0, _blink_cd = 0;  // s
    bool _next_pool = false;
    Vec2 _aim, _pool_at;
};
