#include "art/painter/sprite.h"

#include <algorithm>
#include <cmath>

namespace painter {

Part& Part::tone(int level, std::string_view shapes, std::string_view ramp, double covered) {
    Mask m = _sprite.mask(shapes, covered);
    m &= _mask;
    Tone t = painter::tone(ramp.empty() ? std::string_view(_ramp) : ramp, level);
    for (int y = 0; y < m.height(); y++)
        for (int x = 0; x < m.width(); x++)
            if (m.at(x, y))
                _sprite._recolour(x, y, t);
    return *this;
}

Part& Part::rim(int level, std::string_view sides, std::string_view ramp) {
    Tone t = painter::tone(ramp.empty() ? std::string_view(_ramp) : ramp, level);
    for (int y = 0; y < _mask.height(); y++)
        for (int x = 0; x < _mask.width(); x++) {
            if (!_mask.at(x, y))
                continue;
            for (char side : sides) {
                int dx = side == 'l' ? -1 : side == 'r' ? 1 : 0, dy = side == 'u' ? -1 : side == 'd' ? 1 : 0;
                if (!_mask.at(x + dx, y + dy))
                    _sprite._recolour(x, y, t);
            }
        }
    return *this;
}

Part& Part::light(int steps, std::string_view shapes) {
    Mask m = _sprite.mask(shapes);
    m &= _mask;
    for (int y = 0; y < m.height(); y++)
        for (int x = 0; x < m.width(); x++)
            if (m.at(x, y))
                _sprite.set(x, y, _sprite.get(x, y).lighter(steps));
    return *this;
}

Part& Part::as(Limb limb) {
    _sprite.limb(limb, _mask);
    return *this;
}

void Sprite::turn(double degrees, double from_x, double from_y, double to_x, double to_y, double scale) {
    _turn = Turn(degrees, from_x, from_y, to_x, to_y, scale);
}

Mask Sprite::mask(std::string_view shapes, double covered) const { return draw_shapes(_w, _h, shapes, _turn, covered); }

Part Sprite::part(std::string_view ramp, int level, std::string_view shapes, int sink, double covered) {
    return part(ramp, level, mask(shapes, covered), sink);
}

void Sprite::_recolour(int x, int y, Tone t) {
    t.limb = get(x, y).limb;
    set(x, y, t);
}

Part Sprite::part(std::string_view ramp, int level, Mask m, int sink) {
    Tone t = tone(ramp, level);
    for (int y = 0; y < _h; y++)
        for (int x = 0; x < _w; x++) {
            if (m.at(x, y) && (!sink || get(x, y).limb == Limb::CLOTH))
                _recolour(x, y, t);
            else if (m.at(x, y))
                set(x, y, t);
            else if (sink && !get(x, y).clear() &&
                     (m.at(x - 1, y) || m.at(x + 1, y) || m.at(x, y - 1) || m.at(x, y + 1)))
                set(x, y, get(x, y).darker(sink));
        }
    return Part(*this, std::move(m), ramp);
}

Part Sprite::form(std::string_view ramp, int level, std::string_view shapes, double round, int sink) {
    Part made = part(ramp, level, shapes, sink);
    const Mask& m = made.mask();
    auto index = [&](int x, int y) { return size_t(y + 1) * (_w + 2) + x + 1; };
    // Calculates the distance of each pixel from the border in two passes.
    std::vector<double> far(size_t(_w + 2) * (_h + 2), 0);
    constexpr double SIDE = 1, CORNER = 1.414;
    for (int y = 0; y < _h; y++)
        for (int x = 0; x < _w; x++)
            if (m.at(x, y))
                far[index(x, y)] = std::min({far[index(x - 1, y)] + SIDE, far[index(x, y - 1)] + SIDE,
                                             far[index(x - 1, y - 1)] + CORNER, far[index(x + 1, y - 1)] + CORNER});
    for (int y = _h - 1; y >= 0; y--)
        for (int x = _w - 1; x >= 0; x--)
            if (m.at(x, y))
                far[index(x, y)] = std::min({far[index(x, y)], far[index(x + 1, y)] + SIDE, far[index(x, y + 1)] + SIDE,
                                             far[index(x + 1, y + 1)] + CORNER, far[index(x - 1, y + 1)] + CORNER});
    double deepest = 0;
    for (double d : far)
        deepest = std::max(deepest, d);
    double radius = std::min(round, deepest);
    auto height = [&](int x, int y) {
        if (x < -1 || y < -1 || x > _w || y > _h)
            return 0.0;
        double in = std::min(far[index(x, y)], radius);
        return std::sqrt(std::max(0.0, radius * radius - (radius - in) * (radius - in)));
    };
    auto smooth = [&](int x, int y) {
        return (4 * height(x, y) + 2 * (height(x - 1, y) + height(x + 1, y) + height(x, y - 1) + height(x, y + 1)) +
                height(x - 1, y - 1) + height(x + 1, y - 1) + height(x - 1, y + 1) + height(x + 1, y + 1)) /
               16;
    };
    for (int y = 0; y < _h; y++)
        for (int x = 0; x < _w; x++) {
            if (!m.at(x, y))
                continue;
            double dx = (smooth(x + 1, y) - smooth(x - 1, y)) / 2, dy = (smooth(x, y + 1) - smooth(x, y - 1)) / 2;
            double light = (_light_x * dx + _light_y * dy + 0.6) / std::sqrt(dx * dx + dy * dy + 1);
            int steps = light > 0.99 && radius > 5 ? 2 : light > 0.76 ? 1 : light > 0.42 ? 0 : light > 0.02 ? -1 : -2;
            _recolour(x, y, tone(ramp, std::max(level + steps, 1)));
        }
    return made;
}

Sprite& Sprite::limb(Limb limb, std::string_view shapes) { return this->limb(limb, mask(shapes)); }

Sprite& Sprite::limb(Limb limb, const Mask& m) {
    for (int y = 0; y < _h; y++)
        for (int x = 0; x < _w; x++)
            if (m.at(x, y) && !get(x, y).clear())
                _px[size_t(y) * _w + x].limb = limb;
    return *this;
}

void Sprite::dots(std::string_view ramp, int level, std::string_view pixels) {
    part(ramp, level, "d:" + std::string(pixels), 0);
}

void Sprite::erase(std::string_view shapes) {
    Mask m = mask(shapes);
    for (int y = 0; y < _h; y++)
        for (int x = 0; x < _w; x++)
            if (m.at(x, y))
                set(x, y, {});
}

void Sprite::put(const Sprite& o, int x, int y) {
    for (int j = 0; j < o._h; j++)
        for (int i = 0; i < o._w; i++)
            if (!o.get(i, j).clear())
                set(x + i, y + j, o.get(i, j));
}

void Sprite::put_under(const Sprite& o, int x, int y) {
    for (int j = 0; j < o._h; j++)
        for (int i = 0; i < o._w; i++)
            if (get(x + i, y + j).clear())
                set(x + i, y + j, o.get(i, j));
}

void Sprite::put_over(const Sprite& o, int x, int y, int sink) {
    auto covers = [&](int i, int j) { return !o.get(i - x, j - y).clear(); };
    for (int j = y - 1; j <= y + o._h; j++)
        for (int i = x - 1; i <= x + o._w; i++) {
            Tone t = get(i, j);
            if (t.clear() || covers(i, j))
                continue;
            if (covers(i - 1, j) || covers(i, j - 1) || covers(i - 1, j - 1))
                set(i, j, t.darker(2 * sink));
            else if (covers(i + 1, j))
                set(i, j, t.darker(sink));
        }
    put(o, x, y);
}

Sprite Sprite::flipped() const {
    Sprite out(_w, _h);
    for (int y = 0; y < _h; y++)
        for (int x = 0; x < _w; x++)
            out.set(_w - 1 - x, y, get(x, y));
    return out;
}

Sprite Sprite::turned(int quarters) const {
    Sprite out = *this;
    for (int k = 0; k < (quarters % 4 + 4) % 4; k++) {
        Sprite next(out._h, out._w);
        for (int y = 0; y < out._h; y++)
            for (int x = 0; x < out._w; x++)
                next.set(out._h - 1 - y, x, out.get(x, y));
        out = next;
    }
    return out;
}

Sprite Sprite::crop(int x, int y, int w, int h) const {
    Sprite out(w, h);
    for (int j = 0; j < h; j++)
        for (int i = 0; i < w; i++)
            out.set(i, j, get(x + i, y + j));
    return out;
}

Sprite Sprite::moved(int dx, int dy) const { return crop(-dx, -dy, _w, _h); }

Sprite Sprite::doubled() const {
    Sprite out(_w * 2, _h * 2);
    for (int y = 0; y < _h; y++)
        for (int x = 0; x < _w; x++) {
            Tone me = get(x, y), up = get(x, y - 1), right = get(x + 1, y), left = get(x - 1, y), down = get(x, y + 1);
            out.set(2 * x, 2 * y, left == up && left != down && up != right ? up : me);
            out.set(2 * x + 1, 2 * y, up == right && up != left && right != down ? right : me);
            out.set(2 * x, 2 * y + 1, down == left && down != right && left != up ? left : me);
            out.set(2 * x + 1, 2 * y + 1, right == down && right != up && down != left ? down : me);
        }
    return out;
}

Sprite Sprite::fit(int width, int height, int lift) const {
    if (_w > width || _h + lift > height)
        fault("the figure is " + std::to_string(_w) + " x " + std::to_string(_h) + ", too large for " +
              std::to_string(width) + " x " + std::to_string(height));
    Sprite out(width, height);
    out.put(*this, (width - _w) / 2, height - _h - lift);
    return out;
}

Sprite Sprite::trimmed() const {
    int x0 = _w, y0 = _h, x1 = 0, y1 = 0;
    for (int y = 0; y < _h; y++)
        for (int x = 0; x < _w; x++)
            if (!get(x, y).clear()) {
                x0 = std::min(x0, x);
                y0 = std::min(y0, y);
                x1 = std::max(x1, x + 1);
                y1 = std::max(y1, y + 1);
            }
    return crop(x0, y0, std::max(x1 - x0, 0), std::max(y1 - y0, 0));
}

Sprite& Sprite::swap(std::initializer_list<std::pair<std::string_view, std::string_view>> ramps) {
    std::vector<std::pair<int, int>> pairs;
    for (auto [from, to] : ramps)
        pairs.push_back({ramp_of(from), ramp_of(to)});
    for (Tone& t : _px)
        for (auto [from, to] : pairs)
            if (t.ramp == from) {
                t.ramp = int8_t(to);
                break;
            }
    return *this;
}

Sprite& Sprite::shade(int steps) {
    for (Tone& t : _px)
        if (!t.clear())
            t = t.lighter(steps);
    return *this;
}

Sprite& Sprite::clean() {
    Sprite old = *this;
    for (int y = 0; y < _h; y++)
        for (int x = 0; x < _w; x++)
            if (old.get(x - 1, y).clear() && old.get(x + 1, y).clear() && old.get(x, y - 1).clear() &&
                old.get(x, y + 1).clear())
                set(x, y, {});
    return *this;
}

Sprite& Sprite::outline(int lit) {
    Sprite old = *this;
    for (int y = 0; y < _h; y++)
        for (int x = 0; x < _w; x++) {
            if (!old.get(x, y).clear())
                continue;
            Tone up = old.get(x, y - 1), left = old.get(x - 1, y), down = old.get(x, y + 1), right = old.get(x + 1, y);
            if (up.clear() && left.clear()) {
                Tone from = down.clear() ? right : down;
                if (!from.clear())
                    set(x, y, {from.ramp, int8_t(from.level >= 3 ? lit : 0), from.limb});
            } else {
                Tone from = up.clear() ? left : up;
                set(x, y, {from.ramp, 0, from.limb});
            }
        }
    return *this;
}

}  // namespace painter
