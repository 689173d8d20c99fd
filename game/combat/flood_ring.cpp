#include "game/combat/flood_ring.h"

#include "game/combat/combat.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_liquid.h"

void FloodRing::drain() {
    if (_drain_time < 0)
        _drain_time = 0;
}

void FloodRing::_ready() {
    _safe = room;
    _surface = add_child(new FxLiquid({0.6, 0.85, 0.94}, false));
    _surface->set_position(room.center());
}

void FloodRing::_frame(double delta) {
    if (delta <= 0)
        return;
    _age += delta;
    _redraw_in -= delta;
    if (_redraw_in <= 0) {
        _redraw_in = DRAW_EVERY;
        queue_redraw();
    }
    _surface->resize(room.size / 2, {_safe.position - room.center(), _safe.size});
    if (_drain_time >= 0) {
        _drain_time += delta;
        _surface->modulate.a = float(_water_left());
        if (_drain_time >= DRAIN_TIME)
            queue_free();
        return;
    }
    double u = std::min(_age / std::max(time, 0.001), 1.0);
    _safe = {room.position.lerp(final_rect.position, u), room.size.lerp(final_rect.size, u)};
    _next -= delta;
    bool bites = _next <= 0;
    if (bites)
        _next = TICK;
    for (Actor* target : Combat::friends()) {
        Vec2 at = target->global_position();
        if (!room.has(at) || _safe.has(at))
            continue;
        target->apply_slow(slow, 0.3);
        FxLib::ripple(at, 14);
        if (bites)
            Combat::hurt_friend(target, {damage_ratio, level, at, "cold"_id});
    }
}

void FloodRing::_draw(Canvas& canvas) {
    double a = _water_left();
    Color water{0.1, 0.27, 0.36, 0.62 * a};
    Vec2 from = room.position, to = room.end(), low = _safe.position, high = _safe.end();
    canvas.rect({from, Vec2(room.size.x, low.y - from.y)}, water);
    canvas.rect({Vec2(from.x, high.y), Vec2(room.size.x, to.y - high.y)}, water);
    canvas.rect({Vec2(from.x, low.y), Vec2(low.x - from.x, _safe.size.y)}, water);
    canvas.rect({Vec2(high.x, low.y), Vec2(to.x - high.x, _safe.size.y)}, water);
    _draw_foam(canvas, water, {0.78, 0.94, 1.0, 0.75 * a});
}

// Draws the edge of the water with waves and foam. A straight edge would look like a frame on the screen.
void FloodRing::_draw_foam(Canvas& canvas, Color water, Color foam) const {
    constexpr double STEP = 6;  // px, length of each drawn piece of the edge
    Vec2 low = _safe.position.round(), high = _safe.end().round();
    auto laps = [this](double at) {
        return std::round(4 + 2.5 * std::sin(0.07 * at + 2.3 * _age) + 1.5 * std::sin(0.19 * at - 1.7 * _age));
    };
    for (double x = low.x; x < high.x; x += STEP) {
        double wide = std::min(STEP, high.x - x), above = laps(x), below = laps(x + 77);
        canvas.rect({x, low.y, wide, above}, water);
        canvas.rect({x, low.y + above, wide, 1}, foam);
        canvas.rect({x, high.y - below, wide, below}, water);
        canvas.rect({x, high.y - below - 1, wide, 1}, foam);
    }
    for (double y = low.y; y < high.y; y += STEP) {
        double tall = std::min(STEP, high.y - y), left = laps(y + 31), right = laps(y + 111);
        canvas.rect({low.x, y, left, tall}, water);
        canvas.rect({low.x + left, y, 1, tall}, foam);
        canvas.rect({high.x - right, y, right, tall}, water);
        canvas.rect({high.x - right - 1, y, 1, tall}, foam);
    }
}
