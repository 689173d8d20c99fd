#pragma once
#include "game/actors/monsters/stage_boss.h"

// Base class of both forms of the ghost ship's captain, `RottenCaptain` and `CaptainSoul`. It has what both
// share: the attack with his cutlass, and functions for aiming.
class ShipCaptain : public StageBoss {
public:
    bool player_in_arena() const override;  // false while the hero is on another deck

protected:
    void _setup() override;
    void _entrance() override;
    void _death_show() override;
    void _cut(Vec2 dir, double r) override;
    // Half of the damage ignores his soreness (see `Boss::soreness_factor`). At this difficulty one cut takes half of a
    // hero's life or more, so the fight must not last too long.
    void _lose_life(double damage) override {
        StageBoss::_lose_life(damage / 2);
        life -= damage / 2;
    }
    // Position of the living hero; if there is none, a place beside the captain.
    Vec2 _hero_at() const;
    Vec2 _aim_at_hero();  // returns the direction to the hero, and turns the captain to him
    std::vector<Actor*> _friends_on_line(Vec2 dir, double length, double width) const;  // px
    void _motes(int count, double seconds);  // glowing specks of his soul that leave his body
    void _fade_away(double seconds);
};
