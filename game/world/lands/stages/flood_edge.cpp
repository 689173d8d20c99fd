#include "game/world/lands/stages/flood_edge.h"

#include "game/fx/looks/water_fx.h"
#include "game/fx/prim_draw.h"

// Returns points every few pixels along a smooth curve through the given ones, because a shore has no long
// straight lines.
static std::vector<Vec2> softened(const std::vector<Vec2>& loop) {
    static constexpr double STEP = 14;  // px: approximate distance between two points
    std::vector<Vec2> result;
    size_t n = loop.size();
    for (size_t i = 0; i < n; i++) {
        Vec2 a = loop[(i + n - 1) % n], b = loop[i], c = loop[(i + 1) % n], d = loop[(i + 2) % n];
        int parts = std::max(int(b.distance_to(c) / STEP), 1);
        for (int k = 0; k < parts; k++) {
            double t = double(k) / parts;
            result.push_back(b + (c - a + (a * 2 - b * 5 + c * 4 - d + ((b - c) * 3 + d - a) * t) * t) * (0.5 * t));
        }
    }
    return result;
}

FloodEdge::FloodEdge(const std::vector<Vec2>& calm) {
    std::vector<Vec2> shore = softened(calm);
    double area = 0;  // its sign tells which way round the outline goes
    for (size_t i = 0; i < shore.size(); i++)
        area += shore[i].cross(shore[(i + 1) % shore.size()]);
    for (size_t i = 0; i < shore.size(); i++) {
        Vec2 along = shore[(i + 1) % shore.size()] - shore[(i + shore.size() - 1) % shore.size()];
        _shore.push_back({shore[i], along.normalized().orthogonal() * (area > 0 ? 1 : -1)});
    }
}

void FloodEdge::_frame(double delta) {
    if (level > 0)
        _clock += delta;
    queue_redraw();
}

void FloodEdge::_draw(Canvas& canvas) {
    if (level <= 0)
        return;
    double a = std::min(2.5 * level, 1.0);
    auto reached = [&](size_t i, double less) {
        double wave = 0.82 + 0.18 * std::sin(1.9 * double(i) + 2.4 * _clock) * std::sin(0.7 * double(i) - 1.3 * _clock);
        return _shore[i].at + _shore[i].out * (std::round(REACH * level * wave) + 2 - less);
    };
    for (size_t i = 0; i < _shore.size(); i++) {
        size_t next = (i + 1) % _shore.size();
        Vec2 corners[] = {_shore[i].at - _shore[i].out * 2, reached(i, 0), reached(next, 0),
                          _shore[next].at - _shore[next].out * 2};
        canvas.polygon(corners, Color(WaterFx::DEEP, 0.78 * a));
        PrimDraw::seg(canvas, reached(i, 2), reached(next, 2), Color(WaterFx::LIGHT, 0.55 * a), 1);
        if ((int(i) + int(5 * _clock)) % 3)
            PrimDraw::seg(canvas, reached(i, 0), reached(next, 0), Color(WaterFx::FOAM, 0.8 * a), 1);
    }
}
