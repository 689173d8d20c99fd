#include "game/world/things/shrine.h"

#include "game/fx/fx_lib.h"
#include "game/world/things/ground_ring.h"

// clang-format off
const std::vector<Shrine::Kind> Shrine::KINDS = {
    {"exp",    "经验神龛", "经", {0.35, 0.75, 0.35}, "获得的经验 +50%"},
    {"mf",     "寻宝神龛", "宝", {0.85, 0.65, 0.2},  "寻宝 +100%"},
    {"damage", "力量神龛", "力", {0.75, 0.2, 0.15},  "伤害 +30%"},
    {"speed",  "迅捷神龛", "速", {0.3, 0.55, 0.9},   "移动速度 +30%"},
};
// clang-format on

const Shrine::Kind& Shrine::kind(Id id) {
    for (const Kind& kind : KINDS)
        if (kind.id == id)
            return kind;
    return KINDS[0];
}

void Shrine::use() {
    used = true;
    FxLib::glow(position() - Vec2(0, 20), 26, {1.0, 0.85, 0.45});
    FxLib::sparks(position() - Vec2(0, 16), {0, -1}, 16);
    queue_redraw();
}

void Shrine::_frame(double) {
    if (!used && _clock.step() > 0)
        queue_redraw();
}

void Shrine::_draw(Canvas& canvas) {
    static const GroundRing RING{.radius = 16,
                                 .color = {1.0, 0.82, 0.4},
                                 .inner_color = {1.0, 0.7, 0.3, 0.25},
                                 .spark_color = {1.0, 0.9, 0.55},
                                 .inner_radius = 12,
                                 .glow = 0.4,
                                 .spark_rate = 0.6,
                                 .sway_speed = 2,
                                 .spark_start = 4,
                                 .spark_rise = 30};
    if (used)
        return;
    RING.draw_rings(canvas, 0.5 + 0.5 * std::sin(3 * SlowClock::now()));
    RING.draw_sparks(canvas, SlowClock::now());
}
