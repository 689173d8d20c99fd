#include "game/world/things/ground_ring.h"

void GroundRing::draw_rings(Canvas& canvas, double pulse) const {
    canvas.set_transform({0, 2}, 0, {1, 0.42});
    canvas.ring({}, radius + 2 * pulse, color.with_alpha(glow * (1 + pulse)), 1, 32);
    canvas.ring({}, inner_radius, inner_color, 1, 32);
    canvas.set_transform(Transform());
}

void GroundRing::draw_sparks(Canvas& canvas, double seconds) const {
    for (int i = 0; i < 3; i++) {
        double u = std::fmod(spark_rate * seconds + i / 3.0, 1.0);
        Vec2 at{std::sin(sway_speed * seconds + 2.1 * i) * (spark_rise < 30 ? 7 : 6), -spark_start - spark_rise * u};
        canvas.rect({at.floor(), {1, 1}}, spark_color.with_alpha(1 - u));
    }
}
