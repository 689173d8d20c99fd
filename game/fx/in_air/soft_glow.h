#pragma once
#include "engine/canvas/node2d.h"

// A soft halo: of a lantern, a portal, a glowing part of a boss. It adds light to what lies
// below it; where the night must not darken it, it belongs on z Lighting::OVERLAY_Z + 1.
class SoftGlow : public Node2D {
public:
    SoftGlow();

    Color color;
    double radius = 16;                 // px
    double squash = 1;                  // height against width
    double strength = 0.6;              // 0 to 1
    double flicker = 0;                 // how deep

    // For nodes that paint several glows themselves: they take the material first.
    static Material::Shared material_shared();
    static void paint(Canvas& canvas, Vec2 center, double radius, double squash, Color color, double alpha);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0, _phase;
};
