#include "game/fx/on_ground/fx_cracks.h"

#include "game/fx/chance.h"

static constexpr ColorRamp HOT{{1, 0.97, 0.82}, {1, 0.78, 0.4}, {0.85, 0.42, 0.15}, {0.45, 0.16, 0.06}};

void FxCracks::_ready() {
    Fx::_ready();
    for (int i = 0; i < count; i++) {
        double base = cone_dir + (cone_half < PI ? lerp(-cone_half, cone_half, (i + 0.5) / count) : TAU * i / count);
        _crack(base + chance::from(-0.2, 0.2), radius * chance::from(0.6, 1));
        if (chance::of(0.4))
            _crack(base + (chance::coin() ? 0.6 : -0.6), radius * chance::from(0.3, 0.5));
    }
}

void FxCracks::_crack(double angle, double length) {
    std::vector<Vec2> line{{}};
    double heading = angle;
    for (Vec2 at; at.length() < length;) {
        heading = lerp_angle(heading + chance::from(-0.5, 0.5), angle, 0.5);
        at += Vec2::from_angle(heading) * chance::from(4, 7);
        line.push_back(at.round());
    }
    _lines.push_back(std::move(line));
}

void FxCracks::_step(double delta) {
    if (_fading() > 0.3)
        queue_free();
}

void FxCracks::_draw(Canvas& canvas) {
    double grow = std::clamp((frame + 1.0) / grow_frames, 0.0, 1.0), a = 1;
    if (_fading() > 0)
        a = 1 - (std::floor(_fading() / 0.1) + 1) * 0.3;
    if (a <= 0)
        return;
    for (const std::vector<Vec2>& line : _lines) {
        size_t length = 0;
        while (length < line.size() && line[length].length() <= radius * grow)
            length++;
        if (length < 2)
            continue;
        std::span<const Vec2> shown(line.data(), length);
        canvas.set_transform({0, 1});
        canvas.polyline(shown, Color(edge, 0.8 * a), width);
        canvas.set_transform(Vec2());
        canvas.polyline(shown, Color(color, a), width);
        if (time < glow_time)
            canvas.polyline(shown, pick(HOT, time / glow_time), std::max(width - 1, 1.0));
    }
}
