#pragma once
#include "engine/canvas/node2d.h"

// A ring that runs over the ground and distorts what is seen below it. `spawn` does nothing while MAX of them exist,
// because each one needs a copy of the screen.
class FxRipple : public Node2D {
public:
    static constexpr int MAX = 2;

    double radius = 60;   // px
    double life = 0.5;    // s
    double strength = 4;  // how far pixels are moved, px
    Color tint;

    static void spawn(Vec2 pos, double radius, double strength = 4, double life = 0.5, Id elem = "phys");
    static void prewarm();  // draws an invisible ripple, so that the game doesn't stutter at the first visible one

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _show();
    double _clock = 0;
    static inline RefSet<FxRipple> _live;
};
