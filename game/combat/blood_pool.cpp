#include "game/combat/blood_pool.h"

#include "engine/values/random.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_liquid.h"

namespace {
struct Colors {
    Color pool, bubble;
};
constexpr Colors BLOOD{{0.8, 0.12, 0.15, 0.9}, {0.9, 0.3, 0.3}};
constexpr Colors POISON{{0.5, 0.85, 0.2, 0.9}, {0.7, 1.0, 0.4}};
constexpr Colors SHOCK{{0.72, 0.6, 1.0, 0.9}, {0.95, 0.92, 1.0}};
constexpr Colors SALT{{1.0, 1.0, 0.96, 0.9}, {0.96, 0.97, 0.93}};
constexpr Colors FIRE{{1.0, 0.5, 0.12, 0.9}, {1.0, 0.8, 0.3}};
}  // namespace

static const Colors& colors_of(const BloodPool& pool) {
    if (pool.fire)
        return FIRE;
    if (pool.salt)
        return SALT;
    if (pool.shock)
        return SHOCK;
    return pool.poison ? POISON : BLOOD;
}

Id BloodPool::base_elem() const {
    if (fire)
        return "fire"_id;
    if (shock)
        return "light"_id;
    return poison ? "poison"_id : elem;
}

void BloodPool::_ready() {
    if (poison || fire || shock || salt)
        heal_ratio = 0;
    Id sound = salt ? "bubble"_id : "blood_pool"_id;
    Sfx::play(shock ? "spark_crack"_id : sound, -3);
    _surface = add_child(new FxLiquid(colors_of(*this).pool, true, fire));
    salt ? _surface->draw_grains() : _surface->fill(0.85);
    _surface->behind_parent = true;
    Random& random = Random::shared();
    auto floor = [this](Vec2 at) { return Combat::is_walkable(global_position() + at); };
    for (int i = fire ? std::clamp(int(radius * radius / 320), 1, 6) : 0; i > 0; i--)
        if (Vec2 at = (Vec2::from_angle(random.range(0, TAU)) * (std::sqrt(random.real()) * radius * 0.7)).round();
            floor(at))
            FxArt::flame(_surface, at, "fire"_id);
    for (int i = 0; i < 7; i++) {
        Vec2 out = Vec2::from_angle(random.range(0, TAU)) * (std::sqrt(random.real()) * radius * 0.8);
        if (double phase = random.range(0, TAU); floor(out))
            _bubbles.push_back({out.round(), phase});
    }
}

void BloodPool::_frame(double delta) {
    if (delta <= 0)
        return;
    _age += delta;
    if (_age >= duration)
        return queue_free();
    _surface->resize(Vec2(1, 1) * (1.12 * _current_radius()));  // slightly larger, because its edge is uneven
    _surface->set_visible(duration - _age >= 0.5 || int(_age * 16) % 2);
    _next -= delta;
    if (_next <= 0) {
        _next = TICK;
        _hurt_and_heal();
    }
    queue_redraw();
}

void BloodPool::_hurt_and_heal() {
    for (Actor* target : Combat::friends()) {
        if (distance_to(target) > radius + target->radius * 0.5)
            continue;
        if (salt) {
            target->apply_slow(SALT_SLOW, 0.6);
            continue;
        }
        if (damage_ratio > 0)
            Combat::hurt_friend(target, {.ratio = damage_ratio,
                                         .level = level,
                                         .from = global_position(),
                                         .elem = base_elem(),
                                         .sender = source.get()});
        if (shock)
            target->apply_slow(0.45, 0.7);
    }
    for (Actor* enemy : Combat::enemies()) {
        if (enemy->life >= enemy->max_life || distance_to(enemy) > radius)
            continue;
        enemy->heal(enemy->max_life * heal_ratio * TICK);
        FxLib::glow(enemy->center(), 8, {1.0, 0.3, 0.3});
    }
}

void BloodPool::_draw(Canvas& canvas) {
    if (!_surface->visible())
        return;
    const Colors& look = colors_of(*this);
    double r = _current_radius();
    for (const Bubble& bubble : _bubbles)
        if (double rise = std::sin(5 * _age + bubble.phase); rise > 0.3)
            canvas.rect({(bubble.at * (r / radius)).round(), {rise > 0.8 ? 2 : 1, 1}}, look.bubble);
}
