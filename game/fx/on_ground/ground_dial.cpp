#include "game/fx/on_ground/ground_dial.h"

#include "game/fx/prim_draw.h"

void GroundDial::_frame(double delta) {
    _clock += delta;
    queue_redraw();
}

void GroundDial::_draw(Canvas& canvas) {
    constexpr Vec2 FLAT{1, 0.5};
    double beat = 0.5 + 0.5 * std::sin(9 * _clock);
    PrimDraw::disc(canvas, {}, _radius, Color(_color, 0.12 + 0.1 * beat), FLAT);
    PrimDraw::arc(canvas, {}, _radius, 0, TAU, 41, Color(_color.darkened(0.6), 0.9), 3, FLAT);
    if (share > 0.01)
        PrimDraw::arc(canvas, {}, _radius, -PI / 2, -PI / 2 + std::min(share, 1.0) * TAU, 41, _bright, 3, FLAT);
}
