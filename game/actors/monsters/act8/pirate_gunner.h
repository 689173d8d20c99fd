#pragma once
#include "game/actors/monsters/monster.h"

class AimLine;

// A monster of the ghost ship: a sailor with a musket. While he aims, a red line shows where the shot will go. The line
// follows the target until a moment before the shot. If a powder keg is in the way, the shot makes it explode.
class PirateGunner : public Monster {
protected:
    void _setup() override { _shot_cd = between(0.6, 1.6); }
    Vec2 _think(double delta, Actor* target) override;
    void _reset_ai() override;
    void _on_died() override;

private:
    static constexpr double LOCK = 0.3;        // s before the shot at which the line stops following the target
    static constexpr double REST = 0.45;       // s for which he rests after a shot
    double _reach(Vec2 from, Vec2 dir) const;  // returns the px to the first wall, at most the musket's range
    bool _has_clear_shot(const Actor* target) const;
    void _take_aim(Actor* target);
    void _shoot();
    void _stop_aiming();
    double _shot_cd = 0;  // s until he can shoot again
    Vec2 _aim;
    Ref<AimLine> _line;
};

// Draws the muzzle flash and the line of a shot. The pistols of the boss `RottenCaptain` use it, too.
void draw_shot(Vec2 from, Vec2 to);
