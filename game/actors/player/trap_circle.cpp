#include "game/actors/player/trap_circle.h"

#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/ranger_kit.h"
#include "game/combat/combat.h"
#include "game/core/countdown.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/prim_draw.h"

#include <algorithm>

namespace {
constexpr double BOSS_SLOW = 0.5, TRAP_ROOT = 1;
constexpr Color CIRCLE_GOLD{1, 0.82, 0.35}, DEEP{0.85, 0.6, 0.2};
constexpr Vec2 FLAT{1, 0.5};
}  // namespace

TrapCircle::TrapCircle(RangerKit* kit, double radius, double slow, double seconds)
    : radius(radius),
      slow(slow),
      left(seconds),
      _kit(kit) {}

void TrapCircle::_ready() {
    FxArt::ring(global_position(), "gold"_id, radius);
    FxArt::flash(global_position(), "gold"_id, radius);
    Sfx::play(Sfx::has("trap_arm"_id) ? "trap_arm"_id : "brazier_ignite"_id, -8, 0.1);
}

void TrapCircle::_frame(double delta) {
    left -= delta;
    _clock += delta;
    count_down(_lit, delta);
    queue_redraw();
    if (left <= 0 || !_kit) {
        if (_kit)
            _kit->seal_burst(this);
        return queue_free();
    }
    if ((_next -= delta) > 0)
        return;
    _next = TICK;
    Player* hero = _kit->hero;
    for (Actor* enemy : Combat::in_circle(global_position(), radius)) {
        if (!Combat::awake(enemy))
            continue;
        const auto* monster = dynamic_cast<const Monster*>(enemy);
        bool boss = monster && monster->is_boss();
        // The trap's slow and the bonuses on it can add up to more than 100 %.
        enemy->apply_slow(std::min(slow / 100 * (boss ? BOSS_SLOW : 1), 1.0), HOLD);
        _lit = 0.3;
        if (!boss && hero->has_effect("trap_root"_id) && _rooted.add(enemy))
            enemy->stun(TRAP_ROOT * hero->effect_k("trap_root"_id));
    }
}

void TrapCircle::_draw(Canvas& canvas) {
    double a = (0.75 + 0.25 * std::sin(3 * _clock)) * std::clamp(left / 0.6, 0.0, 1.0);
    PrimDraw::disc(canvas, {}, radius, CIRCLE_GOLD.with_alpha(0.1 * a), FLAT);
    PrimDraw::arc(canvas, {}, radius, 0, TAU, 48, CIRCLE_GOLD.with_alpha((_lit > 0 ? 0.9 : 0.6) * a), 1.5, FLAT);
    PrimDraw::arc(canvas, {}, radius * 0.72, 0, TAU, 40, DEEP.with_alpha(0.5 * a), 1, FLAT);
    for (int i = 0; i < 8; i++) {
        Vec2 dir = Vec2::from_angle(0.6 * _clock + TAU * i / 8);
        PrimDraw::seg(canvas, dir * (radius * 0.76), dir * (radius * 0.94), CIRCLE_GOLD.with_alpha(0.7 * a), 1.5, FLAT);
    }
    for (int i = 0; i < 3; i++)
        PrimDraw::seg(canvas, Vec2::from_angle(-0.4 * _clock + TAU * i / 3) * (radius * 0.55),
                      Vec2::from_angle(-0.4 * _clock + TAU * (i + 1) / 3) * (radius * 0.55), DEEP.with_alpha(0.7 * a),
                      1, FLAT);
}
