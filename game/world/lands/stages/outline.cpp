#include "game/world/lands/stages/outline.h"

Outline::Outline(const List& numbers) {
    for (int i = 0; i + 1 < numbers.size(); i += 2)
        points.push_back({numbers[i].num(), numbers[i + 1].num()});
}

double Outline::depth(Vec2 p) const {
    double near = 1e9;
    bool in = false;
    for (size_t i = 0; i < points.size(); i++) {
        Vec2 a = points[i], b = points[(i + 1) % points.size()], way = b - a;
        near = std::min(
            near,
            p.distance_to(a + way * std::clamp((p - a).dot(way) / std::max(way.length_squared(), 1e-6), 0.0, 1.0)));
        if ((a.y <= p.y) != (b.y <= p.y) && p.x < a.x + (p.y - a.y) / way.y * way.x)
            in = !in;
    }
    return in ? near : -near;
}

Outline Outline::grown(double px) const {
    double area = 0;  // its sign tells which way round the line goes
    for (size_t i = 0; i < points.size(); i++)
        area += points[i].cross(points[(i + 1) % points.size()]);
    Outline result;
    for (size_t i = 0; i < points.size(); i++) {
        Vec2 before = points[(i + points.size() - 1) % points.size()].direction_to(points[i]).orthogonal();
        Vec2 after = points[i].direction_to(points[(i + 1) % points.size()]).orthogonal();
        double sharp = std::max(1 + before.dot(after), 0.2);
        Vec2 moved = points[i] + (before + after) * ((area > 0 ? px : -px) / sharp);
        // In narrow places a moved corner may lie too near to another side: it is left out.
        if (depth(moved) * (px > 0 ? -1 : 1) > 0.9 * std::abs(px))
            result.points.push_back(moved);
    }
    if (result.empty())
        result.points.clear();
    return result;
}

Rect Outline::bounds() const {
    Rect all;
    for (size_t i = 0; i < points.size(); i++)
        all = i ? all.merge({points[i], {}}) : Rect(points[i], {});
    return all;
}
