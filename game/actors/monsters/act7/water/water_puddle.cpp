#include "game/actors/monsters/act7/water/water_puddle.h"

#include "game/fx/looks/water_fx.h"
#include "game/fx/prim_draw.h"

static constexpr double RING_LIFE = 1.2;  // s for which a ring is visible

void WaterPuddle::_frame(double delta) {
    _clock += delta;
    _shown = move_toward(_shown, fade ? 0 : 1, 3 * delta);
    if (fade && _shown == 0)
        return queue_free();
    for (double& age : _rings)
        age += delta;
    std::erase_if(_rings, [](double age) { return age >= RING_LIFE; });
    if ((_next -= delta) <= 0) {
        _next = 0.6;
        _rings.push_back(0);
    }
    queue_redraw();
}

void WaterPuddle::_draw(Canvas& canvas) {
    for (double age : _rings) {
        double f = age / RING_LIFE;
        PrimDraw::arc(canvas, {}, std::round(lerp(22, 38, f)), 0, TAU, 33,
                      Color(WaterFx::LIGHT, 0.5 * (1 - f) * _shown), 1, {1, 0.45});
    }
    Vec2 flat(1 + 0.04 * std::sin(3 * _clock), 0.45);
    PrimDraw::disc(canvas, {}, 23, Color(WaterFx::LIGHT, _shown), flat);
    PrimDraw::disc(canvas, {0, 1}, 22, Color(WaterFx::DEEP, _shown), flat);
    PrimDraw::disc(canvas, {0, 1}, 17, Color(WaterFx::MID, _shown), flat);
    PrimDraw::disc(canvas, {-6, -2}, 6, Color(WaterFx::LIGHT, _shown), flat);
    // The fiend's eyes are still visible.
    for (int x : {-5, 4})
        canvas.rect({x, 2, 3, 1}, Color(Color::hex(0x08122a), _shown * (std::fmod(_clock, 2.6) > 0.15)));
}
