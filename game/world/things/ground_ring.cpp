#include "game/world/things/ground_ring.h"

void GroundRing::draw_rings(Canvas& canvas, double pulse) const {
    canvas.set_transform({0, 2}, 0, {1, 0.42});
    canvas.ring({}, radius + 2 * pulse, color.with_alpha(glow * (1 + pulse)), 1, 32);
    canvas.ring({}, inner_radius, inner, 1, 32);
    canvas.set_transform(Transform());
}

void GroundRing::draw_motes(Canvas& canvas, double seconds) const {
    for (int i = 0; i < 3; i++) {
        double u = std::fmod(rate * seconds + i / 3.0, 1.0);
        Vec2 at{std::sin(speed * seconds + 2.1 * i) * (rise < 30 ? 7 : 6), -base - rise * u};
        canvas.rect({at.floor(), {1, 1}}, mote.with_alpha(1 - u));
    }
}
