#include "game/combat/water_wave.h"

#include "engine/values/value.h"
#include "game/combat/combat.h"
#include "game/combat/poison.h"
#include "game/core/sfx.h"

void WaterWave::set_slow(const List& pair) {
    bool some = pair.size() == 2;
    slow = some ? pair[0].num() : 0;
    slow_time = some ? pair[1].num() : 0;
}

void WaterWave::_ready() {
    _radius = r0;
    Sfx::play("water_wave"_id, -2);
}

void WaterWave::_frame(double delta) {
    if (delta <= 0)
        return;
    double before = _radius;
    _radius += speed * delta;
    if (_radius >= r1)
        return queue_free();
    Vec2 here = global_position();
    for (Actor* target : Combat::friends()) {
        double distance = distance_to(target);
        if (distance < before - BAND - target->radius || distance > _radius + target->radius ||
            !_already_hit.add(target))
            continue;
        if (!Combat::hurt_friend(target, {damage_ratio, level, here, fire ? "fire"_id : "cold"_id}))
            continue;
        if (slow > 0)
            target->apply_slow(slow, slow_time);
        if (fire)
            Poison::apply(target, damage_ratio * 0.1, 3, level, Poison::FIRE);
        target->knockback(here.direction_to(target->global_position()), 10);
    }
    queue_redraw();
}

void WaterWave::_draw(Canvas& canvas) {
    double u = (_radius - r0) / std::max(r1 - r0, 1.0), k = 0.9 * (1 - u * u);
    int points = std::max(int(_radius / 2.5), 32);
    auto tone = [&](Color water, Color flame, double share) { return (fire ? flame : water).with_alpha(k * share); };
    canvas.ring({}, _radius - 7, tone({0.2, 0.42, 0.52}, {0.5, 0.14, 0.04}, 0.45), 2, points);
    canvas.ring({}, _radius - 3, tone({0.32, 0.62, 0.74}, {0.95, 0.4, 0.1}, 0.8), 3, points);
    canvas.ring({}, _radius, tone({0.82, 0.96, 1.0}, {1.0, 0.85, 0.45}, 1), 2, points);
    for (int i = 0; i < 28; i++) {
        Vec2 at =
            Vec2::from_angle(TAU * i / 28 + 0.1 * std::sin(2.3 * i)) * (_radius + 2 * std::sin(0.3 * _radius + i));
        canvas.rect({at.round(), {2, 1}}, tone({0.95, 1.0, 1.0}, {1.0, 0.95, 0.7}, 1));
    }
}
