#pragma once
#include "game/actors/monsters/boss.h"

// A boss: a smith who fights with his hammer at close range and lets sparks rain on the arena. He also burns stripes of
// the floor: first every other stripe, then the rest. At half of his life he calls golems.
class AnvilBoss : public Boss {
protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    bool _is_unstoppable() const override { return state == "spark"_id || state == "mold"_id || state == "call"_id; }

private:
    static constexpr double CHANT = 0.6,
                            CALL = 0.8;  // s until the stripes of the floor are marked; until the golems appear
    static constexpr double SWING_HALF = 0.87;
    static constexpr int STRIPES = 5;
    static constexpr double STRIPE_WIDTH = 2.4 * TILE;  // px

    void _swing_hammer(Vec2 toward);
    void _rain_sparks(Actor* target);
    void _burn_floor();
    // Returns the walkable part of a stripe of the floor. `upright`: it runs from north to south, otherwise from west
    // to east.
    Rect _stripe(int i, bool upright) const;
    void _call_golems();

    bool _golems_called = false;
};
