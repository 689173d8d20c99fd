#pragma once
#include "engine/canvas/node2d.h"

// A soft round glow, for example around a lantern, a portal or a part of a boss. It doesn't light its surroundings.
// With a `z` of Lighting::OVERLAY_Z + 1, it stays bright at night.
class SoftGlow : public Node2D {
public:
    SoftGlow();

    Color color;
    double radius = 16;     // px
    double squash = 1;      // height relative to width
    double strength = 0.6;  // 0 to 1
    double flicker = 0;     // how much `strength` varies, 0 to 1

    // A node can also draw glows itself: it needs this material and calls `paint` in its `_draw`.
    static Material::Shared material_shared();
    static void paint(Canvas& canvas, Vec2 center, double radius, double squash, Color color, double alpha);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0, _phase;
};
