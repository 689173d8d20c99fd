#pragma once
#include <algorithm>
#include <cmath>
#include <cstddef>
#include <functional>
#include <limits>

constexpr double PI = 3.14159265358979323846;
constexpr double TAU = 2 * PI;

// A 2D point or direction. Its components are floats; most other numbers are doubles.
struct Vec2 {
    float x = 0, y = 0;

    constexpr Vec2() = default;
    template <class X, class Y>
    constexpr Vec2(X x, Y y) : x(float(x)),
                               y(float(y)) {}

    constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator*(double k) const { return {x * k, y * k}; }
    constexpr Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    constexpr Vec2 operator/(double k) const { return {x / k, y / k}; }
    constexpr Vec2 operator/(Vec2 o) const { return {x / o.x, y / o.y}; }
    constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    constexpr Vec2& operator*=(double k) { return *this = *this * k; }
    constexpr bool operator==(const Vec2&) const = default;

    double length() const { return std::sqrt(length_squared()); }
    constexpr double length_squared() const { return double(x) * x + double(y) * y; }
    double distance_to(Vec2 o) const { return (o - *this).length(); }
    constexpr double distance_squared_to(Vec2 o) const { return (o - *this).length_squared(); }
    constexpr double dot(Vec2 o) const { return double(x) * o.x + double(y) * o.y; }
    constexpr double cross(Vec2 o) const { return double(x) * o.y - double(y) * o.x; }
    double angle() const { return std::atan2(y, x); }
    double angle_to(Vec2 o) const { return std::atan2(cross(o), dot(o)); }
    Vec2 normalized() const {
        double l = length();
        return l > 0 ? *this / l : Vec2();
    }
    Vec2 direction_to(Vec2 o) const { return (o - *this).normalized(); }
    Vec2 limit_length(double most = 1) const {
        double l = length();
        return l > most ? *this * (most / l) : *this;
    }
    Vec2 rotated(double a) const { return {x * std::cos(a) - y * std::sin(a), x * std::sin(a) + y * std::cos(a)}; }
    constexpr Vec2 orthogonal() const { return {y, -x}; }
    Vec2 lerp(Vec2 to, double t) const { return *this + (to - *this) * t; }
    Vec2 move_toward(Vec2 to, double step) const {
        Vec2 way = to - *this;
        double l = way.length();
        return l <= step || l < 1e-6 ? to : *this + way * (step / l);
    }
    Vec2 round() const { return {std::round(x), std::round(y)}; }
    Vec2 floor() const { return {std::floor(x), std::floor(y)}; }
    Vec2 abs() const { return {std::fabs(x), std::fabs(y)}; }
    Vec2 clamp(Vec2 low, Vec2 high) const { return {std::clamp(x, low.x, high.x), std::clamp(y, low.y, high.y)}; }
    bool finite() const { return std::isfinite(x) && std::isfinite(y); }

    static Vec2 from_angle(double a) { return {std::cos(a), std::sin(a)}; }
};
constexpr Vec2 operator*(double k, Vec2 v) { return v * k; }

// Some functions return NOWHERE instead of a position if there is none, for example for a marker that a map doesn't
// have. `position.finite()` tells whether there is one.
constexpr Vec2 NOWHERE{std::numeric_limits<float>::infinity(), std::numeric_limits<float>::infinity()};

// A cell of a grid.
struct Cell {
    int x = 0, y = 0;
    constexpr Cell operator+(Cell o) const { return {x + o.x, y + o.y}; }
    constexpr Cell operator-(Cell o) const { return {x - o.x, y - o.y}; }
    constexpr Cell operator*(int k) const { return {x * k, y * k}; }
    constexpr bool operator==(const Cell&) const = default;
    constexpr bool operator<(const Cell& o) const { return y != o.y ? y < o.y : x < o.x; }
};
template <>
struct std::hash<Cell> {
    size_t operator()(Cell c) const noexcept { return size_t(c.x) * 73856093u ^ size_t(c.y) * 19349663u; }
};

struct Rect {
    Vec2 position, size;

    constexpr Rect() = default;
    constexpr Rect(Vec2 position, Vec2 size) : position(position), size(size) {}
    template <class X, class Y, class W, class H>
    constexpr Rect(X x, Y y, W w, H h) : position(x, y),
                                         size(w, h) {}

    constexpr Vec2 end() const { return position + size; }
    constexpr Vec2 center() const { return position + size * 0.5; }
    constexpr bool has(Vec2 p) const {
        return p.x >= position.x && p.y >= position.y && p.x < position.x + size.x && p.y < position.y + size.y;
    }
    double distance_to(Vec2 p) const {  // 0 if `p` is inside
        return Vec2(std::max({position.x - p.x, p.x - end().x, 0.f}), std::max({position.y - p.y, p.y - end().y, 0.f}))
            .length();
    }
    constexpr bool overlaps(Rect o) const {
        return position.x < o.end().x && o.position.x < end().x && position.y < o.end().y && o.position.y < end().y;
    }
    constexpr Rect grow(double by) const { return {position - Vec2(by, by), size + Vec2(2 * by, 2 * by)}; }
    Rect merge(Rect o) const {  // the smallest rectangle that contains both
        Vec2 a{std::min(position.x, o.position.x), std::min(position.y, o.position.y)};
        Vec2 b{std::max(end().x, o.end().x), std::max(end().y, o.end().y)};
        return {a, b - a};
    }
    Rect intersection(Rect o) const {  // the part that both have in common; it may be empty
        Vec2 a{std::max(position.x, o.position.x), std::max(position.y, o.position.y)};
        Vec2 b{std::min(end().x, o.end().x), std::min(end().y, o.end().y)};
        return {a, {std::max(0.f, b.x - a.x), std::max(0.f, b.y - a.y)}};
    }
    constexpr bool operator==(const Rect&) const = default;
};

// An affine transform: `x` and `y` are the axes, `origin` is the translation.
struct Transform {
    Vec2 x{1, 0}, y{0, 1}, origin;

    constexpr Vec2 operator*(Vec2 p) const { return x * p.x + y * p.y + origin; }
    constexpr Vec2 apply_to_vector(Vec2 p) const { return x * p.x + y * p.y; }  // for directions: ignores `origin`
    constexpr Transform operator*(const Transform& o) const {
        return {apply_to_vector(o.x), apply_to_vector(o.y), *this * o.origin};
    }
    Rect bounds_of(Rect area) const {  // the smallest upright rectangle around the transformed area
        Vec2 a = *this * area.position, b = *this * area.end(), c = *this * Vec2(area.end().x, area.position.y),
             d = *this * Vec2(area.position.x, area.end().y);
        Vec2 low{std::min({a.x, b.x, c.x, d.x}), std::min({a.y, b.y, c.y, d.y})};
        return {low, Vec2(std::max({a.x, b.x, c.x, d.x}), std::max({a.y, b.y, c.y, d.y})) - low};
    }
    Transform inverse() const {
        double d = x.cross(y);
        if (d == 0)
            return {};
        Transform r{Vec2(y.y, -x.y) / d, Vec2(-y.x, x.x) / d, {}};
        r.origin = -r.apply_to_vector(origin);
        return r;
    }
    constexpr bool operator==(const Transform&) const = default;

    static Transform make(Vec2 at, double rotation = 0, Vec2 scale = {1, 1}) {
        if (rotation == 0)
            return {{scale.x, 0}, {0, scale.y}, at};
        return {Vec2::from_angle(rotation) * scale.x, Vec2(-std::sin(rotation), std::cos(rotation)) * scale.y, at};
    }
};

using std::lerp;
inline double move_toward(double from, double to, double step) {
    if (std::fabs(to - from) <= step)
        return to;
    return to > from ? from + step : from - step;
}
inline double wrap_angle(double a) { return std::remainder(a, TAU); }  // the same angle between -PI and PI
inline double lerp_angle(double from, double to, double t) { return from + wrap_angle(to - from) * t; }
inline double smoothstep(double from, double to, double x) {
    double t = std::clamp((x - from) / (to - from), 0.0, 1.0);
    return t * t * (3 - 2 * t);
}
inline double radians(double degrees) { return degrees * PI / 180; }
