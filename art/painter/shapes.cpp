#include "art/painter/shapes.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <numbers>
#include <string>

#include "art/painter/ramp.h"

namespace painter {
namespace {

constexpr int FINE = 8;  // subpixels along one side of a pixel

struct Point {
    double x = 0, y = 0, r = 0;
    bool sharp = false;
};

// Reads "2,4 5,1.6! 8,2.6", or for strokes "2,4,1 5,2,.5".
std::vector<Point> read_points(std::string_view text) {
    std::vector<Point> points;
    std::string s(text);
    const char* at = s.c_str();
    while (*at) {
        if (*at == ' ' || *at == '\n' || *at == '\t') {
            at++;
            continue;
        }
        double v[3] = {};
        int n = 0;
        for (; n < 3; n++) {
            char* end = nullptr;
            v[n] = std::strtod(at, &end);
            if (end == at)
                break;
            at = end;
            if (*at != ',') {
                n++;
                break;
            }
            at++;
        }
        Point p{v[0], v[1], v[2]};
        if (*at == '!') {
            p.sharp = true;
            at++;
        }
        if (n < 2 || (*at && *at != ' ' && *at != '\n' && *at != '\t')) {
            fault("can't read the points '" + s + "'");
            return points;
        }
        points.push_back(p);
    }
    return points;
}

std::vector<double> read_numbers(std::string_view text) {
    std::vector<double> numbers;
    std::string s(text);
    const char* at = s.c_str();
    while (*at) {
        char* end = nullptr;
        double v = std::strtod(at, &end);
        if (end == at) {
            fault("can't read the numbers '" + s + "'");
            break;
        }
        numbers.push_back(v);
        at = end;
        while (*at == ',' || *at == ' ')
            at++;
    }
    return numbers;
}

// A smooth line through the points (Catmull-Rom), with corners at those marked as sharp.
std::vector<Point> smooth(const std::vector<Point>& p, bool closed, int steps) {
    int n = int(p.size());
    std::vector<Point> out;
    if (n < 2)
        return p;
    auto at = [&](int i) { return closed ? p[(i % n + n) % n] : p[std::clamp(i, 0, n - 1)]; };
    for (int i = 0; i < (closed ? n : n - 1); i++) {
        Point a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
        auto value = [&](double u, double va, double vb, double vc, double vd) {
            double leave = b.sharp ? (vc - vb) * .8 : (vc - va) / 2;
            double arrive = c.sharp ? (vc - vb) * .8 : (vd - vb) / 2;
            double u2 = u * u, u3 = u2 * u;
            return (2 * u3 - 3 * u2 + 1) * vb + (u3 - 2 * u2 + u) * leave + (3 * u2 - 2 * u3) * vc + (u3 - u2) * arrive;
        };
        for (int k = 0; k < steps; k++) {
            double u = double(k) / steps;
            out.push_back({value(u, a.x, b.x, c.x, d.x), value(u, a.y, b.y, c.y, d.y), value(u, a.r, b.r, c.r, d.r)});
        }
    }
    if (!closed)
        out.push_back(p.back());
    return out;
}

// The fine grid on which a shape is filled; only as large as the shape.
class FineGrid {
public:
    FineGrid(int width, int height, double x0, double y0, double x1, double y1)
        : _x0(std::clamp(int(std::floor(x0)), 0, width)),
          _y0(std::clamp(int(std::floor(y0)), 0, height)),
          _w(std::clamp(int(std::ceil(x1)), 0, width) - _x0),
          _h(std::clamp(int(std::ceil(y1)), 0, height) - _y0) {
        _w = std::max(_w, 0);
        _h = std::max(_h, 0);
        _fine.assign(size_t(_w) * _h * FINE * FINE, 0);
    }

    void polygon(const std::vector<Point>& p) {
        std::vector<std::pair<double, int>> cuts;
        for (int row = 0; row < _h * FINE; row++) {
            double y = _y0 + (row + .5) / FINE;
            cuts.clear();
            for (size_t i = 0; i < p.size(); i++) {
                const Point &a = p[i], &b = p[(i + 1) % p.size()];
                if ((a.y <= y) != (b.y <= y))
                    cuts.push_back({a.x + (y - a.y) / (b.y - a.y) * (b.x - a.x), a.y < b.y ? 1 : -1});
            }
            std::sort(cuts.begin(), cuts.end());
            int wind = 0;
            for (size_t i = 0; i + 1 < cuts.size(); i++) {
                wind += cuts[i].second;
                if (wind)
                    span(row, cuts[i].first, cuts[i + 1].first);
            }
        }
    }

    void disc(double x, double y, double r) {
        int from = std::max(0, int(std::floor((y - r - _y0) * FINE)));
        int to = std::min(_h * FINE - 1, int(std::ceil((y + r - _y0) * FINE)));
        for (int row = from; row <= to; row++) {
            double dy = _y0 + (row + .5) / FINE - y, half = r * r - dy * dy;
            if (half > 0)
                span(row, x - std::sqrt(half), x + std::sqrt(half));
        }
    }

    void keep(Mask& mask, double covered) const {
        for (int y = 0; y < _h; y++)
            for (int x = 0; x < _w; x++) {
                int n = 0;
                for (int j = 0; j < FINE; j++)
                    for (int i = 0; i < FINE; i++)
                        n += _fine[size_t(y * FINE + j) * _w * FINE + x * FINE + i];
                if (n >= covered * FINE * FINE)
                    mask.set(_x0 + x, _y0 + y);
            }
    }

private:
    void span(int row, double x0, double x1) {
        int from = std::max(0, int(std::ceil((x0 - _x0) * FINE - .5)));
        int to = std::min(_w * FINE, int(std::ceil((x1 - _x0) * FINE - .5)));
        for (int i = from; i < to; i++)
            _fine[size_t(row) * _w * FINE + i] = 1;
    }

    int _x0, _y0, _w, _h;
    std::vector<char> _fine;
};

void fill(Mask& mask, std::vector<Point> points, const Turn& turn, double covered, bool stroke) {
    if (points.empty())
        return;
    double x0 = 1e9, y0 = 1e9, x1 = -1e9, y1 = -1e9;
    for (Point& p : points) {
        turn.apply(p.x, p.y);
        p.r = stroke ? std::max(p.r, .05) * turn.scale : 0;
        x0 = std::min(x0, p.x - p.r);
        y0 = std::min(y0, p.y - p.r);
        x1 = std::max(x1, p.x + p.r);
        y1 = std::max(y1, p.y + p.r);
    }
    FineGrid grid(mask.width(), mask.height(), x0, y0, x1, y1);
    if (!stroke)
        grid.polygon(points);
    else
        for (size_t i = 0; i < points.size(); i++) {
            const Point &a = points[i], &b = points[std::min(i + 1, points.size() - 1)];
            int steps = 1 + int(std::hypot(b.x - a.x, b.y - a.y) / std::max(.12, std::min(a.r, b.r) * .4));
            for (int k = 0; k < steps; k++) {
                double u = double(k) / steps;
                grid.disc(a.x + (b.x - a.x) * u, a.y + (b.y - a.y) * u, a.r + (b.r - a.r) * u);
            }
        }
    grid.keep(mask, covered);
}

void line(Mask& mask, const std::vector<Point>& points, const Turn& turn) {
    auto pixel = [&](Point p) {
        double x = p.x + .5, y = p.y + .5;
        turn.apply(x, y);
        return std::pair(int(std::floor(x)), int(std::floor(y)));
    };
    for (size_t i = 0; i < points.size(); i++) {
        auto [x, y] = pixel(points[i]);
        auto [to_x, to_y] = pixel(points[std::min(i + 1, points.size() - 1)]);
        int steps = std::max({std::abs(to_x - x), std::abs(to_y - y), 1});
        for (int k = 0; k <= steps; k++)
            mask.set(int(std::lround(x + double(to_x - x) * k / steps)),
                     int(std::lround(y + double(to_y - y) * k / steps)));
    }
}

}  // namespace

Mask& Mask::operator|=(const Mask& o) {
    for (size_t i = 0; i < _bits.size(); i++)
        _bits[i] |= o._bits[i];
    return *this;
}

Mask& Mask::operator&=(const Mask& o) {
    for (size_t i = 0; i < _bits.size(); i++)
        _bits[i] &= o._bits[i];
    return *this;
}

Mask& Mask::operator-=(const Mask& o) {
    for (size_t i = 0; i < _bits.size(); i++)
        _bits[i] &= !o._bits[i];
    return *this;
}

Turn::Turn(double degrees, double fx, double fy, double tx, double ty, double k)
    : cos(k * std::cos(degrees * std::numbers::pi / 180)),
      sin(k * std::sin(degrees * std::numbers::pi / 180)),
      from_x(fx),
      from_y(fy),
      to_x(tx),
      to_y(ty),
      scale(k) {}

void Turn::apply(double& x, double& y) const {
    double dx = x - from_x, dy = y - from_y;
    x = to_x + cos * dx - sin * dy;
    y = to_y + sin * dx + cos * dy;
}

Mask draw_shapes(int width, int height, std::string_view shapes, const Turn& turn, double covered) {
    Mask whole(width, height);
    while (!shapes.empty()) {
        size_t bar = shapes.find('|');
        std::string_view shape = shapes.substr(0, bar);
        shapes = bar == shapes.npos ? std::string_view() : shapes.substr(bar + 1);
        while (!shape.empty() && (shape.front() == ' ' || shape.front() == '\n'))
            shape.remove_prefix(1);
        if (shape.empty())
            continue;
        bool cut = shape.size() > 1 && shape[0] == '-' && !std::isdigit(shape[1]) && shape[1] != '.';
        if (cut)
            shape.remove_prefix(shape[1] == ' ' ? 2 : 1);
        char kind = 'c';
        if (shape.size() > 1 && shape[1] == ':') {
            kind = shape[0];
            shape.remove_prefix(2);
        }
        Mask one(width, height);
        switch (kind) {
        case 'c': fill(one, smooth(read_points(shape), true, 8), turn, covered, false); break;
        case 'p': fill(one, read_points(shape), turn, covered, false); break;
        case 'l': fill(one, smooth(read_points(shape), false, 12), turn, covered, true); break;
        case 'k': line(one, read_points(shape), turn); break;
        case 'd':
            for (const Point& p : read_points(shape))
                line(one, {p}, turn);
            break;
        case 'r':
            if (std::vector<double> n = read_numbers(shape); n.size() == 4)
                fill(one, {{n[0], n[1]}, {n[0] + n[2], n[1]}, {n[0] + n[2], n[1] + n[3]}, {n[0], n[1] + n[3]}}, turn,
                     covered, false);
            else
                fault("a rectangle needs x,y,width,height");
            break;
        case 'e':
            if (std::vector<double> n = read_numbers(shape); n.size() >= 4) {
                double lean = n.size() > 4 ? n[4] * std::numbers::pi / 180 : 0;
                std::vector<Point> ring;
                for (int i = 0; i < 64; i++) {
                    double u = i * 2 * std::numbers::pi / 64, x = n[2] * std::cos(u), y = n[3] * std::sin(u);
                    ring.push_back({n[0] + x * std::cos(lean) - y * std::sin(lean),
                                    n[1] + x * std::sin(lean) + y * std::cos(lean)});
                }
                fill(one, ring, turn, covered, false);
            } else {
                fault("an ellipse needs x,y,rx,ry");
            }
            break;
        default: fault(std::string("no shape is called '") + kind + "'");
        }
        if (cut)
            whole -= one;
        else
            whole |= one;
    }
    return whole;
}

}  // namespace painter
