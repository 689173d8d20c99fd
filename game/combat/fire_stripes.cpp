#include "game/combat/fire_stripes.h"

#include "game/combat/combat.h"
#include "game/combat/poison.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/on_ground/fx_liquid.h"

void FireStripes::_frame(double delta) {
    if (delta <= 0)
        return;
    _age += delta;
    double u = _age - delay;
    if (u >= warn + burn)
        return queue_free();
    if (u >= warn && !std::exchange(_burning, true))
        _ignite();
    queue_redraw();
}

bool FireStripes::_covers(Vec2 point, double r) const {
    return std::ranges::any_of(rects, [=](const Rect& rect) { return rect.grow(r).has(point); });
}

bool FireStripes::glows_at(Vec2 point, double r) const { return _age >= delay && !_burning && _covers(point, r); }

void FireStripes::_ignite() {
    Sfx::play("fire_burst"_id, -2, 0.1);
    GameFeel::shake(0.3);
    for (const Rect& rect : rects) {
        auto* heat = add_child(new FxLiquid({1.0, 0.8, 0.35}, false, true));
        heat->resize(rect.size / 2);
        heat->set_position(rect.center());
        _spread_flames(rect);
    }
    for (Actor* target : Combat::friends()) {
        Vec2 at = target->global_position();
        if (!_covers(at, target->radius))
            continue;
        if (Combat::hurt_friend(target, {damage_ratio, level, at, "fire"_id}))
            Poison::apply(target, damage_ratio * 0.1, 3, level, Poison::FIRE);
    }
}

// Draws flames all over a stripe, at most `MAX_FLAMES_EACH`.
void FireStripes::_spread_flames(const Rect& rect) {
    constexpr double APART = 26;
    int across = std::max(int(rect.size.x / APART), 1), down = std::max(int(rect.size.y / APART), 1),
        step = 1 + across * down / MAX_FLAMES_EACH;
    for (int i = 0; i < across * down; i += step) {
        Vec2 share((i % across + chance::from(0.2, 0.8)) / across, (i / across + chance::from(0.2, 0.8)) / down);
        FxArt::flame(this, (rect.position + rect.size * share).round(), "fire"_id);
    }
}

void FireStripes::_draw(Canvas& canvas) {
    double u = _age - delay;
    if (u < 0)
        return;
    for (const Rect& rect : rects) {
        if (u < warn) {
            canvas.rect(rect, {0.9, 0.12, 0.06, 0.12 + 0.22 * u / warn});
            canvas.frame(rect, {1.0, 0.3, 0.15, 0.85});
        } else {
            double a = 1 - (u - warn) / burn;
            canvas.rect(rect, {1.0, 0.55, 0.12, 0.75 * a});
            canvas.rect(rect.grow(-6), {1.0, 0.92, 0.55, 0.8 * a});
        }
    }
}
