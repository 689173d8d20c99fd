#include "game/actors/monsters/act7/eye/eye_shield.h"

#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/fx/looks/eye_colors.h"
#include "game/fx/prim_draw.h"

using eye_colors::PALE, eye_colors::VIOLET;

static constexpr double RUNS = 0.35;  // s for which a ripple is visible

void EyeShield::hit() {
    _flash = 1;
    _ripples.push_back(RUNS);
}

void EyeShield::shatter() {
    Vec2 here = global_position();
    auto* shards = parts::particles(here + Vec2(0, 40), {.gravity = 420, .drag = 0.6, .air = true});
    for (int i = 0, n = 14; i < n; i++) {
        Vec2 out = Vec2::from_angle(TAU * i / n);
        shards->emit(out * SIZE - Vec2(0, 30), out * Vec2(90, 50), 0.9, i % 2 ? VIOLET : PALE, VIOLET.darkened(0.5),
                     i % 2 ? 4 : 3, 60);
    }
    FxLib::glow(here, 50, VIOLET);
    queue_free();
}

void EyeShield::_frame(double delta) {
    _clock += delta;
    _flash = std::max(_flash - 5 * delta, 0.0);
    for (double& ripple : _ripples)
        ripple -= delta;
    std::erase_if(_ripples, [](double ripple) { return ripple <= 0; });
    queue_redraw();
}

void EyeShield::_draw(Canvas& canvas) {
    Vec2 flat(1, SIZE.y / SIZE.x);
    double pulse = 0.5 + 0.5 * std::sin(3 * _clock), r = SIZE.x;
    PrimDraw::disc(canvas, {}, r, Color(VIOLET, 0.2 + 0.06 * pulse + 0.25 * _flash), flat);
    PrimDraw::arc(canvas, {}, r, 0, TAU, 28, Color(PALE, 0.55 + 0.15 * pulse + 0.3 * _flash), 2, flat);
    PrimDraw::arc(canvas, {}, r - 5, 1.1 * PI, 1.6 * PI, 12, Color(PALE, 0.35), 2, flat);
    for (double ripple : _ripples)
        PrimDraw::arc(canvas, {}, r + 14 * (1 - ripple / RUNS), 0, TAU, 28, Color(PALE, 0.6 * ripple / RUNS), 2, flat);
    for (int i = 0; i < _total; i++) {
        Vec2 at = (Vec2::from_angle(TAU * i / _total - PI / 2 + 0.4 * _clock) * SIZE).round();
        double half = i < left ? 2 : 1;
        canvas.rect({at - Vec2(half, half), Vec2(2 * half, 2 * half)},
                    i < left ? Color(PALE, 0.95) : Color(VIOLET, 0.4));
    }
}
