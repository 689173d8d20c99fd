#include "game/actors/monsters/act7/water/water_blob.h"

#include "game/fx/looks/water_fx.h"
#include "game/fx/prim_draw.h"

void WaterBlob::_frame(double delta) {
    _clock += delta;
    double t = std::min(_clock / std::max(time, 0.01), 1.0);
    set_position(from.lerp(to, t * t * (3 - 2 * t)).round());
    if (t >= 1) {
        WaterFx::splash(to, 16, 4, 0.7);
        return queue_free();
    }
    if ((_spray -= delta) <= 0) {
        _spray = 0.03;
        WaterFx::splash(position(), 4, size * 0.6, 0.4);
    }
    queue_redraw();
}

void WaterBlob::_draw(Canvas& canvas) {
    // The faster it moves, the longer its tail.
    Vec2 way = from.direction_to(to);
    double speed = std::sin(PI * std::min(_clock / std::max(time, 0.01), 1.0));
    for (int rim : {1, 0})
        for (int i = 3; i >= 0; i--)
            PrimDraw::disc(canvas, (-way * i * (2 + 5 * speed)).round(), size * (1 - 0.2 * i) + rim,
                           rim ? WaterFx::FOAM : WaterFx::DEEP, {1, 0.62});
    PrimDraw::disc(canvas, {0, -1}, size - 2, WaterFx::MID, {1, 0.6});
    PrimDraw::disc(canvas, Vec2(-size * 0.25, -size * 0.2).round(), size * 0.4, WaterFx::LIGHT, {1, 0.5});
}
