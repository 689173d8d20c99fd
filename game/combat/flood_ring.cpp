#include "game/combat/flood_ring.h"

#include "game/combat/combat.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_liquid.h"

void FloodRing::drain() {
    if (_draining < 0)
        _draining = 0;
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
    _draw_in -= delta;
    if (_draw_in <= 0) {
        _draw_in = DRAW_EVERY;
        queue_redraw();
    }
    _surface->cover(room.size / 2, {_safe.position - room.center(), _safe.size});
    if (_draining >= 0) {
        _draining += delta;
        _surface->modulate.a = float(_left());
        if (_draining >= DRAIN_TIME)
            queue_free();
        return;
    }
    double u = std::min(_age / std::max(time, 0.001), 1.0);
    _safe = {room.position.lerp(final_rect.position, u), room.size.lerp(final_rect.size, u)};
    _next -= delta;
    bool bites = _next <= 0;
    if (bites)
        _next = TICK;
    for (Actor* friend_ : Combat::friends()) {
        Vec2 at = friend_->global_position();
        if (!room.has(at) || _safe.has(at))
            continue;
        friend_->apply_slow(slow, 0.3);
        FxLib::ripple(at, 14);
        if (bites)
            Combat::hurt_friend(friend_, {damage_ratio, level, at, "cold"_id});
    }
}

void FloodRing::_draw(Canvas& canvas) {
    double a = _left();
    Color water{0.1, 0.27, 0.36, 0.62 * a};
    Vec2 from = room.position, to = room.end(), low = _safe.position, high = _safe.end();
    canvas.rect({from, Vec2(room.size.x, low.y - from.y)}, water);
    canvas.rect({Vec2(from.x, high.y), Vec2(room.size.x, to.y - high.y)}, water);
    canvas.rect({Vec2(from.x, low.y), Vec2(low.x - from.x, _safe.size.y)}, water);
    canvas.rect({Vec2(high.x, low.y), Vec2(to.x - high.x, _safe.size.y)}, water);
    canvas.frame({low.round(), _safe.size.round()}, {0.78, 0.94, 1.0, 0.75 * a});
}
