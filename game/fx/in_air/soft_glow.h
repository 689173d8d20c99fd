#pragma once
#include "engine/canvas/node2d.h"

// A soft halo, for example around a lantern, a portal or a glowing part of a boss. It is blended
// additively. To keep the darkness of the night from dimming it, set `z` to Lighting::OVERLAY_Z + 1.
class SoftGlow : public Node2D {
public:
    SoftGlow();

    Color color;
    double radius = 16;     // px
    double squash = 1;      // height relative to width
    double strength = 0.6;  // 0 to 1
    double flicker = 0;     // amplitude of the flicker, 0 to 1

    // For nodes that draw several glows themselves: set this material on the node, then call
    // `paint` in its `_draw`.
    static Material::Shared material_shared();
    static void paint(Canvas& canvas, Vec2 center, double radius, double squash, Color color, double alpha);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0, _phase;
};
