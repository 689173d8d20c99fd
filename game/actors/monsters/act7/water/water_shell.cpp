#include "game/actors/monsters/act7/water/water_shell.h"

#include "game/fx/looks/water_fx.h"
#include "game/fx/prim_draw.h"

void WaterShell::_frame(double delta) {
    _clock += delta;
    if (visible())
        queue_redraw();
}

void WaterShell::_draw(Canvas& canvas) {
    Vec2 middle(0, -58 * k), tall(1, 1.25);
    PrimDraw::disc(canvas, middle, 50 * k, Color(WaterFx::MID, 0.12), tall);
    PrimDraw::arc(canvas, middle, 50 * k, 0, TAU, 41,
                  Color(WaterFx::LIGHT, 0.6 * (0.55 + 0.25 * std::sin(14 * _clock))), 3, tall);
    // A highlight from the upper left.
    PrimDraw::arc(canvas, middle, 43 * k, PI * 1.08, PI * 1.42, 9, Color(WaterFx::FOAM, 0.7), 2, tall);
    for (int i = 0; i < 16; i++)
        if ((i + int(_clock * 10)) % 2 == 0) {
            double at = TAU * i / 16 + 2 * _clock;
            PrimDraw::arc(canvas, middle, 50 * k, at, at + TAU / 16 * 0.7, 4, WaterFx::FOAM, 1, tall);
        }
}
