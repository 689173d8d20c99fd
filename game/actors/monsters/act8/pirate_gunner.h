#pragma once
#include "game/actors/monsters/monster.h"

class AimLine;

// A monster of the ghost ship: he aims with a visible red line, which stops following the target a moment
// before he shoots. If a powder keg is in the way, he hits the keg instead.
class PirateGunner : public Monster {
protected:
    void _setup() override { _cd = between(0.6, 1.6); }
    Vec2 _think(double delta, Actor* target) override;
    void _reset_ai() override;
    void _on_died() override;

private:
    static constexpr double LOCK = 0.3, REST = 0.45;  // s
    double _reach(Vec2 from, Vec2 dir) const;         // px to the first wall, at most his range
    bool _clear(const Actor* target) const;
    void _take_aim(Actor* target);
    void _shoot();
    void _lower();
    double _cd = 0;  // s
    Vec2 _aim;
    Ref<AimLine> _line;
};

// Draws the flash and the trace of a shot.
void draw_shot(Vec2 from, Vec2 to);
