#include "game/actors/monsters/act7/fire/demon_fireball.h"

#include "game/combat/combat.h"
#include "game/fx/looks/demon_fx.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/fx/strips/fx_sheet.h"

static constexpr double TOP = 0.4, SHADOW_FROM = 0.45;  // shares of its flight: its highest point; its shadow appears

void DemonFireball::_enter() {
    z = 1;
    auto* warning = new FxTelegraph;
    warning->radius = radius;
    warning->duration = flight;
    Combat::add_ground(warning, position());
    _light = DemonFx::light(position(), 1.6 * radius, 1.2, flight, FxLight::GROW);
    _ball = FxSheet::spawn(DemonFx::tex("p_demon_ball"_id, 32, 20, 4), 4, from - Vec2(0, from_z), false, 15, false);
    _ball->loop = true;
    DemonFx::glow(_ball.get(), 36, 0.95);
    DemonFx::glow(_ball.get(), 11, 0.9, 0.1, {}, DemonFx::PALE);
    _place(0);
}

void DemonFireball::_exit() {
    if (_ball)
        _ball->queue_free();
    if (_light)
        _light->stop();
}

// It moves sideways only between 12 and 62 % of its flight. The rest of the time it goes straight up or down.
Vec2 DemonFireball::_at(double k) const {
    double t = std::clamp((k - 0.12) / 0.5, 0.0, 1.0), u = k < TOP ? 1 - k / TOP : (k - TOP) / (1 - TOP);
    double height = k < TOP ? lerp(from_z, UP, 1 - u * u) : UP * (1 - u * u);
    return from.lerp(position(), t * t * (3 - 2 * t)) - Vec2(0, height);
}

void DemonFireball::_place(double k) {
    if (!_ball)
        return;
    Vec2 at = _at(k), way = at - (_last == NOWHERE ? _at(std::max(k - 0.01, 0.0)) + Vec2(0, 0.2) : _last);
    if (way.length() > 0.1) {
        _ball->angle = way.angle();
        _ball->flip_y = way.x < 0;
        _ball->set_position((at - way.normalized() * HEAD).round());
        if (_last != NOWHERE)
            DemonFx::trail(at, way.normalized(), 10, 2);
    }
    _last = at;
}

void DemonFireball::_frame(double delta) {
    _age += delta;
    double k = std::clamp(_age / std::max(flight, 0.01), 0.0, 1.0);
    if (k >= 1) {
        DemonFx::impact(position(), radius, shake);
        if (on_land)
            on_land(position(), radius);
        return queue_free();
    }
    _place(k);
    queue_redraw();
}

void DemonFireball::_draw(Canvas& canvas) {
    double k = _age / flight;
    if (k >= SHADOW_FROM)
        Fx::draw_cell(canvas, DemonFx::tex("meteor_shadow"_id, 48, 16, 4, {}), 4,
                      std::min(int((k - SHADOW_FROM) / (1 - SHADOW_FROM) * 4), 3));
}
