#include "game/actors/monsters/act7/water/water_ripples.h"

#include "game/fx/looks/water_fx.h"
#include "game/fx/prim_draw.h"

static constexpr Vec2 FLAT{1, 0.42};

void WaterRipples::_frame(double delta) {
    for (double& age : _rings)
        age += delta;
    std::erase_if(_rings, [](double age) { return age >= LIFE; });
    if ((_next -= delta) <= 0) {
        double calm = moving ? 0.35 : 0.7;
        _next = charge > 0 ? 0.12 : calm;
        _rings.push_back(0);
    }
    queue_redraw();
}

void WaterRipples::_draw(Canvas& canvas) {
    if (power <= 0.01)
        return;
    if (charge > 0) {
        double r = std::round((18 + 30 * charge) * k);
        PrimDraw::disc(canvas, {}, r + 6, Color(WaterFx::MID, 0.35 * charge), FLAT);
        PrimDraw::disc(canvas, {}, r, Color(WaterFx::LIGHT, 0.4 * charge), FLAT);
    }
    for (double age : _rings) {
        double f = charge > 0 ? 1 - age / LIFE : age / LIFE;
        PrimDraw::arc(canvas, {}, std::round((26 + 34 * f * (1 + charge)) * k), 0, TAU, 33,
                      Color(WaterFx::LIGHT, 0.55 * (1 - f) * power), 1, FLAT);
    }
    PrimDraw::disc(canvas, {}, 30 * k, Color(WaterFx::DEEP, 0.25 * power), FLAT);
}
