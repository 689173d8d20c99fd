#include "game/fx/flying/fx_lob.h"

#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_parts.h"
#include "game/fx/looks/brood_colors.h"

void FxLob::_frame(double delta) {
    _clock += delta;
    double k = std::clamp(_clock / std::max(time, 0.01), 0.0, 1.0);
    set_position((from.lerp(to, k) - Vec2(0, std::sin(k * PI) * height)).round());
    if (chance::coin()) {
        auto* drop = parts::particles(position(), {.drag = 1, .air = true});
        drop->emit({chance::from(-3, 3), 0}, {chance::from(-8, 8), chance::from(20, 50)}, chance::from(0.25, 0.5),
                   brood_colors::ROT_HI, brood_colors::ROT);
    }
    if (k >= 1) {
        if (on_land)
            on_land(to);
        return queue_free();
    }
    queue_redraw();
}

void FxLob::_draw(Canvas& canvas) {
    double wobble = std::sin(_clock * 22);
    canvas.set_transform({}, 0, Vec2(1 + 0.15 * wobble, 1 - 0.15 * wobble));
    canvas.circle({}, 5, brood_colors::ROT_DARK, 12);
    canvas.circle({0, 0}, 4, brood_colors::ROT, 12);
    canvas.circle({-1, -1}, 2, brood_colors::ROT_HI, 8);
}
