#pragma once
#include "engine/canvas/node2d.h"

// A ring that runs over the ground and pushes the picture below it outward for a moment. Reading
// the screen is dear: there are never more than two.
class FxRipple : public Node2D {
public:
    static constexpr int MAX = 2;

    double radius = 60;                 // px
    double life = 0.5;                  // s
    double strength = 4;                // px
    Color tint;

    static void spawn(Vec2 pos, double radius, double strength = 4, double life = 0.5, Id elem = "phys");
    static void prewarm();              // an unseen one, so that the first real one doesn't stutter

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _show();
    double _clock = 0;
    static inline RefSet<FxRipple> _live;
};
