#pragma once
#include "game/actors/monsters/stage_boss.h"

// The captain of the ghost ship, in both his forms: his cutlass, and how he aims.
class ShipCaptain : public StageBoss {
public:
    bool player_in_arena() const override;                  // nobody runs from him, but one can climb down a ladder

protected:
    void _setup() override;
    void _entrance() override;
    void _death_show() override;
    void _cut(Vec2 dir, double r) override;
    // One cut of his ends most heroes so deep below: half of each blow counts whatever he lost just now.
    void _lose_life(double damage) override {
        StageBoss::_lose_life(damage / 2);
        life -= damage / 2;
    }
    Vec2 _hero_at() const;                                  // without a living one: at his right hand
    Vec2 _aim_at_hero();                                    // and he turns that way
    std::vector<Actor*> _friends_on_line(Vec2 dir, double length, double width) const;       // px
    void _motes(int count, double seconds);                 // of his soul, that leave him
    void _fade_away(double seconds);
};
