#pragma once
#include "game/actors/monsters/monster.h"

class AimLine;

// Takes aim along a red line; it stands still for a moment before he shoots. A keg on the way takes the
// bullet.
class PirateGunner : public Monster {
protected:
    void _setup() override { _cd = between(0.6, 1.6); }
    Vec2 _think(double delta, Actor* target) override;
    void _reset_ai() override;
    void _on_died() override;

private:
    static constexpr double LOCK = 0.3, REST = 0.45;        // s
    double _reach(Vec2 from, Vec2 dir) const;               // px, to the first wall
    bool _clear(const Actor* target) const;
    void _take_aim(Actor* target);
    void _shoot();
    void _lower();
    double _cd = 0;                                         // s
    Vec2 _aim;
    Ref<AimLine> _line;
};

// The flash of a shot.
void draw_shot(Vec2 from, Vec2 to);
