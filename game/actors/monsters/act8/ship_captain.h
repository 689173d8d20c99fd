#pragma once
#include "game/actors/monsters/stage_boss.h"

// Base class of both forms of the ghost ship's captain, `RottenCaptain` and `CaptainSoul`. It contains what they have
// in common: the attack with the cutlass, and functions for aiming.
class ShipCaptain : public StageBoss {
public:
    bool player_in_arena() const override;  // false while the hero is on another deck than the captain

protected:
    void _setup() override;
    void _entrance() override;
    void _death_show() override;
    void _cut(Vec2 dir, double r) override;
    // The captain's soreness (see `Boss::soreness_factor`) reduces only half of the damage. His cutlass can take half
    // of the hero's life with one hit, so the fight must not last too long.
    void _lose_life(double damage) override {
        StageBoss::_lose_life(damage / 2);
        life -= damage / 2;
    }
    // Returns the hero's position, or a point beside the captain if the hero is dead.
    Vec2 _hero_position() const;
    Vec2 _aim_at_hero();  // returns the direction to the hero, and turns the captain to him
    // Returns the hero and those of his allies who touch a line that begins at the captain. `length`, `width`: px.
    std::vector<Actor*> _friends_on_line(Vec2 dir, double length, double width) const;
    void _emit_motes(int count, double seconds);  // lets glowing specks rise from his body
    void _fade_away(double seconds);
};
