#pragma once
#include "game/actors/monsters/monster.h"

// One of the two demons of `EvilWarlock`. If it is killed while the warlock lives, it turns to stone. The warlock can
// wake it again; it is then larger than before, up to a limit. When the warlock dies, it crumbles.
class AltarDemon : public Monster {
public:
    static constexpr int MAX_GROW = 3;
    Ref<Monster> lord;   // the warlock
    bool stone = false;  // dead, but its statue stands in the way
    int grow = 0;        // its size: rises by 1 each time it is woken, up to `MAX_GROW`

    void wake();
    void crumble();  // call it when the warlock is dead
    void set_level(int level) override;
    void die() override;

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    Vec2 _separation() override { return stone ? Vec2() : Monster::_separation(); }
    void _tick_dead(double delta) override;

private:
    static constexpr double SWING_HALF = 0.95;  // half the angle of its attack, rad
    void _turn_to_stone();
    void _smash();
    void _set_size(int grown);
    void _break_off(int rocks, int dust);
    double _rest = 1;  // s until it can attack
    Vec2 _aim;
    double _first_life = 0;  // its full life before it has been woken
};
