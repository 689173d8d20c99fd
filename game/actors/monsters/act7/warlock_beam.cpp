#include "game/actors/monsters/act7/warlock_beam.h"

#include "game/fx/chance.h"
#include "game/fx/fx_atmos.h"
#include "game/fx/fx_lib.h"
#include "game/fx/soft_glow.h"
#include "game/world/light_source.h"

using chance::from;

namespace {
struct Hues {
    Color haze, middle, core, dark;
};
constexpr Hues HUES[] = {
    {{0.45, 0.1, 0.75, 0.22}, {0.72, 0.32, 1, 0.6},    {0.98, 0.9, 1},    {0.35, 0.05, 0.55}},
    {{0.15, 0.8, 0.25, 0.22}, {0.4, 1, 0.45, 0.6},     {0.92, 1, 0.9},    {0.05, 0.4, 0.12}},
};
constexpr double OPENS = 6, CLOSES = 4;                    // 1/s
constexpr double SPARK_GAP = 0.04;                         // s
}  // namespace

void WarlockBeam::_enter() {
    z = 1;
    material = FxLib::add_mat();
    auto glow = [this](double radius, double flicker) {
        auto* glow = new SoftGlow;
        glow->color = HUES[kind].middle.with_alpha(1);
        glow->radius = radius;
        glow->strength = 0.6;
        glow->flicker = flicker;
        return add_child(glow);
    };
    _end = glow(22, 0.15);
    _start = glow(16, 0.1);
    _light = LightSource::attach(this, HUES[kind].middle.with_alpha(1), 90, 0, 0.12);
}

void WarlockBeam::_frame(double delta) {
    _clock += delta;
    _alpha = move_toward(_alpha, _closing ? 0 : 1, delta * (_closing ? CLOSES : OPENS));
    if (_closing && _alpha <= 0)
        return queue_free();
    _end->set_position(to);
    _start->set_position(from);
    _end->modulate.a = _start->modulate.a = float(_alpha);
    _light->set_position(to);
    _light->energy = 0.9 * _alpha;
    if (!_closing)
        _sparks(delta);
    queue_redraw();
}

void WarlockBeam::_sparks(double delta) {
    if ((_spark -= delta) > 0 || FxAtmos::n(1) < 1)
        return;
    _spark = SPARK_GAP;
    const Hues& hues = HUES[kind];
    ColorRamp colors{hues.core, hues.middle.with_alpha(1), hues.dark};
    FxAtmos::Emit hit = FxAtmos::make(to, true);
    for (int i = 0; i < 3; i++)
        hit.add(FxAtmos::DOT, {}, Vec2::from_angle((from - to).angle() + ::from(-1.6, 1.6)) * ::from(50, 130), ::from(0.18, 0.4), i ? 1 : 2, 1, colors);
    hit.add(FxAtmos::DOT, {::from(-6, 6), 0}, {}, ::from(0.4, 0.7), 1, 1, colors, 0, 0, ::from(20, 50));
}

void WarlockBeam::_draw(Canvas& canvas) {
    const Hues& hues = HUES[kind];
    Vec2 a = from.round(), b = to.round();
    double flicker = int(_clock * 30) % 3 ? 1 : 0.4;
    auto shown = [this](Color color) { return Color(color, color.a * _alpha); };
    canvas.line(a, b, shown(hues.haze), 9 + 2 * flicker);
    canvas.line(a, b, shown(hues.middle), 4 + flicker);
    canvas.line(a, b, shown(hues.core), 2);
    int drops = std::max(int(a.distance_to(b) / 18), 1);
    for (int i = 0; i < drops; i++)
        canvas.rect({a.lerp(b, (i + std::fmod(3 * _clock, 1.0)) / drops).round() - Vec2(1, 1), {3, 3}}, shown(hues.core));
    canvas.circle(a, 4 + flicker, shown(hues.middle));
    canvas.circle(b, 5 + flicker, shown(hues.middle));
    canvas.circle(b, 2, shown(hues.core));
    if (progress < 0)
        return;
    canvas.set_blend(Blend::NORMAL);
    canvas.ring(progress_at, progress_r, Color(hues.dark, 0.8 * _alpha), 3, 24);
    canvas.set_blend(Blend::ADD);
    bool blinks = progress > 0.7 && int(_clock * 8) % 2;
    double share = std::min(progress, 1.0);
    if (share > 0)
        canvas.arc(progress_at, progress_r, -PI / 2, -PI / 2 + TAU * share, std::max(int(24 * share), 3), shown(blinks ? hues.core : hues.middle.with_alpha(1)), 3);
}
