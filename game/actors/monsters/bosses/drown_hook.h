#pragma once
#include "game/actors/monsters/boss.h"

// A boss: a drowned man with two hooks. He strikes near targets with the large hook, and pulls distant ones
// to him with a hook on a chain. He dives into the water of his arena and jumps out beside his target. Twice
// in the fight he calls lurkers out of the water. When the hook misses, he is out of breath for a while.
class DrownHook : public Boss {
protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _reset_ai() override;
    bool _in_flight() const override { return hidden || state == "jump_in"_id || state == "jump_out"_id; }
    bool _is_unstoppable() const override { return _in_flight() || state == "roar"_id; }

private:
    static constexpr double ROARS[] = {0.66, 0.33};             // shares of his life
    static constexpr double ROAR = 1, JUMP = 0.4, UNDER = 0.8;  // s
    static constexpr double JUMP_HEIGHT = 40;                   // px
    static constexpr double SWING_HALF = 0.87;

    Vec2 _choose(Actor* target);
    void _throw_hook();
    void _watch_hook(Actor* target);
    void _dive(Vec2 water);
    void _fly();
    void _rise(Vec2 there);
    void _land_beside();
    void _call_lurkers();
    const std::vector<Vec2>& _waters();
    Vec2 _water_near(Vec2 point);  // NOWHERE if the arena has no water

    int _roars = 0;
    Vec2 _from, _to;         // start and end of a jump
    double _bubbles_in = 0;  // s
    Ref<class ChainHook> _hook;
    std::vector<Vec2> _water;  // px, centres of the arena's water cells
    bool _looked = false;
};
