#pragma once
#include "game/actors/monsters/boss.h"

class IceCrack;

// A boss who stands still on a frozen lake. He breaks the ice along a line, and throws coins that make it slippery.
// Three times in the fight he blows his horn to call pack mules, which charge at his target.
class Kamen : public Boss {
public:
    void setup_arena(Level& level) override;
    void reset_fight() override;

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _on_died() override;

private:
    static constexpr double HORNS[] = {0.75, 0.5, 0.25};                // shares of his life at which he blows the horn
    static constexpr double THROW = 0.4, HORN = 0.6, NEXT_COIN = 0.12;  // s of a throw, of a horn call, between coins
    static constexpr double CRACK_STEP = 22;                            // px between two cracks in the ice

    void _throw_coins(Actor* target);
    void _make_slick(Vec2 at);
    void _smash(Vec2 toward);
    void _crack_ice(Vec2 toward, double length);
    void _call_mules(Actor* target);
    void _close_cracks();

    int _horns = 0;
    std::vector<Ref<IceCrack>> _cracks;  // cracks that he has made, the oldest first
};
