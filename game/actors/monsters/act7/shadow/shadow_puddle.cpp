#include "game/actors/monsters/act7/shadow/shadow_puddle.h"

#include "game/fx/looks/shadow_fx.h"
#include "game/fx/prim_draw.h"

void ShadowPuddle::_frame(double delta) {
    _clock += delta;
    if ((_smoke -= delta) <= 0) {
        _smoke = 0.12;
        ShadowFx::smoke(global_position(), 2, 0.6 * r, 26);
    }
    queue_redraw();
}

void ShadowPuddle::_draw(Canvas& canvas) {
    double open = r * k * (1 + 0.06 * std::sin(9 * _clock));
    if (open < 1)
        return;
    PrimDraw::disc(canvas, {}, 1.15 * open, Color(ShadowFx::VIOLET, 0.35), {1, 0.5});
    PrimDraw::disc(canvas, {}, open, Color(ShadowFx::INK, 0.92), {1, 0.5});
}
