#include "game/fx/links/fx_ray.h"

#include "game/fx/chance.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/ground/light_source.h"

static constexpr double OPENS = 6, CLOSES = 4;                // change of opacity when it appears and disappears, 1/s
static constexpr double SPARK_GAP = 0.04, SCORCH_GAP = 0.09;  // time between two bursts of sparks, and of hot spots, s

void FxRay::_ready() {
    z = 1;
    material = Material::blend_only(Blend::ADD);
    auto glow = [this](double radius, double flicker) {
        auto* glow = new SoftGlow;
        glow->color = _hues.middle.with_alpha(1);
        glow->radius = radius * width;
        glow->flicker = flicker;
        return add_child(glow);
    };
    _end = glow(26, 0.15);
    _start = glow(22, 0.1);
    _light = LightSource::attach(this, _hues.middle.with_alpha(1), 110, 0, 0.12);
}

void FxRay::fire() {
    is_warning = false;
    _alpha = 0;
}

void FxRay::_frame(double delta) {
    _clock += delta;
    _alpha = move_toward(_alpha, _closing ? 0 : 1, delta * (_closing ? CLOSES : OPENS));
    if (_closing && _alpha <= 0)
        return queue_free();
    double lit = is_warning ? 0 : _alpha;
    _end->set_position(to);
    _end->strength = 0.55 * lit;
    _start->set_position(from);
    _start->strength = 0.5 * lit;
    _light->set_position(to);
    _light->energy = 0.9 * lit;
    if (!_closing && !is_warning)
        _emit_sparks(delta);
    queue_redraw();
}

// Sparks fly from the end of the ray, and the ground glows there for a moment.
void FxRay::_emit_sparks(double delta) {
    ColorRamp colors{_hues.core, _hues.middle.with_alpha(1), _hues.dark};
    _spark -= delta;
    if (_spark <= 0 && FxAtmos::n(1) > 0) {
        _spark = SPARK_GAP;
        FxAtmos::Emit hit = FxAtmos::make(to, true);
        for (int i = 0; i < 3; i++)
            hit.add(FxAtmos::DOT, {},
                    Vec2::from_angle((from - to).angle() + chance::from(-1.7, 1.7)) * chance::from(60, 150),
                    chance::from(0.2, 0.42), i ? 1 : 2, 1, colors);
        hit.add(FxAtmos::DOT, {chance::from(-6, 6), 0}, {}, chance::from(0.4, 0.7), 1, 1, colors, 0, 0,
                chance::from(20, 50));
    }
    _scorch -= delta;
    if (_scorch <= 0 && FxAtmos::n(1) > 0) {
        _scorch = SCORCH_GAP;
        for (int i = 0; i < 2; i++)
            FxAtmos::make(to, true, true)
                .add(FxAtmos::DOT, {chance::from(-5, 5), chance::from(-2, 2)}, {}, chance::from(0.8, 1.3), 2, 1,
                     colors);
    }
}

void FxRay::_draw(Canvas& canvas) {
    Vec2 a = from.round(), b = to.round();
    if (is_warning) {
        double bright = int(_clock * 10) % 2 ? 1 : 0.5;
        canvas.line(a, b, _shown(Color(WARNING, 0.3 * bright)), 5);
        canvas.line(a, b, _shown(Color(WARNING, bright)), 1);
        return;
    }
    double flicker = int(_clock * 30) % 3 ? 1 : 0.4;
    auto px = [this](double width_px) { return std::round(width_px * width); };
    canvas.line(a, b, _shown(_hues.haze), px(13 + 2 * flicker));
    canvas.line(a, b, _shown(_hues.middle), px(6 + flicker));
    canvas.line(a, b, _shown(_hues.core), std::max(px(2), 2.0));
    int drops = std::max(int(a.distance_to(b) / 20), 1);
    for (int i = 0; i < drops; i++)
        canvas.rect({a.lerp(b, (i + std::fmod(4 * _clock, 1.0)) / drops).round() - Vec2(1, 1), {3, 3}},
                    _shown(_hues.core));
    canvas.circle(a, px(6 + flicker), _shown(_hues.middle));
    canvas.circle(a, 3, _shown(_hues.core));
    canvas.circle(b, px(7 + flicker), _shown(_hues.middle));
    canvas.circle(b, 3, _shown(_hues.core));
}
