#pragma once
#include "game/actors/monsters/boss.h"

// A boss: a drowned man with two hooks. He swings the large one at close targets. The other one hangs on a chain
// (`ChainHook`) and pulls the hero to him; if it misses, the boss is out of breath for a while. He also dives into the
// water of his arena and jumps out beside his target. Twice in the fight he calls lurkers.
class DrownHook : public Boss {
protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _reset_ai() override;
    bool _in_flight() const override { return hidden || state == "jump_in"_id || state == "jump_out"_id; }
    bool _is_unstoppable() const override { return _in_flight() || state == "roar"_id; }

private:
    static constexpr double ROARS[] = {0.66, 0.33};             // shares of his life at which he calls lurkers
    static constexpr double ROAR = 1, JUMP = 0.4, UNDER = 0.8;  // s of a roar, of a jump, and under water
    static constexpr double JUMP_HEIGHT = 40;                   // px
    static constexpr double SWING_HALF = 0.87;

    Vec2 _choose_move(Actor* target);
    void _throw_hook();
    void _watch_hook(Actor* target);
    void _dive(Vec2 water);
    void _fly();
    void _rise(Vec2 there);
    void _land_beside();
    void _call_lurkers();
    const std::vector<Vec2>& _arena_water();
    Vec2 _water_near(Vec2 point);  // returns the nearest water in the arena; NOWHERE if there is none

    int _roars = 0;
    Vec2 _from, _to;         // start and end of his jump into the water or out of it
    double _bubbles_in = 0;  // s until the next bubbles, before he jumps out
    Ref<class ChainHook> _hook;
    std::vector<Vec2> _water;      // px, centres of the arena's water cells
    bool _water_searched = false;  // the arena has been searched for water
};
