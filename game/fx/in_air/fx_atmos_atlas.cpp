#include "game/fx/in_air/fx_atmos_atlas.h"

#include "engine/values/random.h"

#include <set>

namespace {

constexpr int WIDTH = 1024, HEIGHT = 512;

// Draws shapes into an image, side by side and row by row.
class Packer {
public:
    Image picture{WIDTH, HEIGHT};

    // Draws a shape that reaches from `from` to `to`, relative to its centre. `color(x, y)` returns the colour of a
    // pixel.
    template <class F>
    FxAtmosAtlas::Shape add(Cell from, Cell to, F color) {
        int w = to.x - from.x + 1, h = to.y - from.y + 1;
        if (_x + w > WIDTH) {
            _x = 0;
            _y += _row + 1;
            _row = 0;
        }
        for (int y = 0; y < h; y++)
            for (int x = 0; x < w; x++)
                picture.set(_x + x, _y + y, color(from.x + x, from.y + y));
        FxAtmosAtlas::Shape cell{{_x, _y, w, h}, {-from.x, -from.y}};
        _x += w + 1;
        _row = std::max(_row, h);
        return cell;
    }

private:
    int _x = 0, _y = 0, _row = 0;
};

Color grey(double bright, double alpha) { return {bright, bright, bright, alpha}; }

bool in_disc(double x, double y, double r) { return x * x + y * y <= (r + 0.3) * (r + 0.3); }

// How far a bumpy outline is from the centre in the direction of (x, y), as a share of the radius.
double billow(int r, double x, double y) {
    return r < 5 ? 1 : 0.8 + 0.22 * std::fabs(std::sin(2.5 * std::atan2(y, x) + r));
}

// A pixel of a cloud of smoke, which is lit from the upper left. Large clouds have a bumpy outline.
Color puff(int r, double x, double y) {
    double out = billow(r, x, y);
    x /= out;
    y /= out;
    if (!in_disc(x, y, r))
        return CLEAR;
    bool body = r >= 2 && in_disc(x, y - 1, 0.72 * r), cap = r >= 3 && in_disc(x + 0.28 * r, y + 0.3 * r, 0.45 * r);
    return cap ? grey(1, body ? 0.82 : 0.65) : grey(0.86, body ? 0.75 : 0.45);
}

Color mist(int r, double x, double y) {
    double ys = y / 0.45, rr = double(r) * r, lobe = x - 0.7 * r;
    if (x * x + ys * ys > rr && lobe * lobe + (ys - 2) * (ys - 2) > 0.36 * rr)
        return CLEAR;
    return grey(1, x * x + (ys - 1) * (ys - 1) <= 0.36 * rr ? 0.75 : 0.5);
}

// A pixel of a ball of fire. With `age` (0 to 1), the ball vanishes from below until only a thin upper rim is left. If
// it faded as a whole instead, it would look like a balloon.
Color flare(int r, double age, double x, double y) {
    double out = billow(r, x, y);
    x /= out;
    y /= out;
    bool burnt = age > 0 && in_disc(x - 0.2 * r, y - (1.6 - 1.25 * age) * r, (0.6 + 0.35 * age) * r);
    if (!in_disc(x, y, r) || burnt)
        return CLEAR;
    return grey(r >= 3 && in_disc(x, y + 0.15 * r, 0.55 * r) ? 1 : 0.72, 1);
}

void line(std::set<Cell>& pixels, Vec2 from, Vec2 to) {
    int n = int(std::max(std::fabs(to.x - from.x), std::fabs(to.y - from.y)));
    for (int s = 0; s <= n; s++) {
        Vec2 at = from.lerp(to, double(s) / std::max(n, 1)).round();
        pixels.insert({int(at.x), int(at.y)});
    }
}

// Draws a jagged lightning arc with a faint halo.
FxAtmosAtlas::Shape arc(Packer& packer, Random& random, int variant) {
    double length = 7 + 4 * (variant % 4);
    Vec2 along = Vec2::from_angle(TAU * variant / FxAtmosAtlas::ARCS + random.range(-0.2, 0.2));
    int segments = random.whole(2, 4);
    std::set<Cell> core;
    Vec2 at;
    for (int j = 1; j <= segments; j++) {
        Vec2 next = along * (length * j / segments) + along.orthogonal() * (j < segments ? random.range(-3, 3) : 0);
        line(core, at.round(), next.round());
        at = next;
    }
    Cell low, high;
    for (Cell c : core) {
        low = {std::min(low.x, c.x), std::min(low.y, c.y)};
        high = {std::max(high.x, c.x), std::max(high.y, c.y)};
    }
    return packer.add(low - Cell{1, 1}, high + Cell{1, 1}, [&](int x, int y) {
        if (core.contains({x, y}))
            return WHITE;
        for (int dy = -1; dy <= 1; dy++)
            for (int dx = -1; dx <= 1; dx++)
                if (core.contains({x + dx, y + dy}))
                    return grey(1, 0.35);
        return CLEAR;
    });
}

}  // namespace

const FxAtmosAtlas& FxAtmosAtlas::get() {
    static const auto* atlas = new FxAtmosAtlas;
    return *atlas;
}

FxAtmosAtlas::FxAtmosAtlas() {
    Packer packer;
    pixel = packer.add({0, 0}, {0, 0}, [](int, int) { return WHITE; });
    puffs.resize(1);
    mists.resize(2);
    flares.resize(AGES);
    for (int r = 1; r <= MOST; r++)
        puffs.push_back(packer.add({-r - 1, -r - 1}, {r + 1, r + 1}, [r](int x, int y) { return puff(r, x, y); }));
    for (int r = 2; r <= MOST; r++) {
        int high = int(std::ceil(0.45 * r)) + 2, right = int(std::ceil(1.3 * r)) + 1;
        mists.push_back(packer.add({-r - 1, -high}, {right, high}, [r](int x, int y) { return mist(r, x, y); }));
    }
    for (int r = 1; r <= MOST; r++)
        for (int age = 0; age < AGES; age++)
            flares.push_back(packer.add({-r - 1, -r - 1}, {r + 1, r + 1},
                                        [=](int x, int y) { return flare(r, double(age) / (AGES - 1), x, y); }));
    Random random(2611);  // fixed seed: the arcs are the same in every run
    for (int v = 0; v < ARCS; v++)
        arcs.push_back(arc(packer, random, v));
    for (int d = 0; d < STREAK_DIRS; d++)
        for (int l = 1; l <= STREAK_LENGTH; l++) {
            std::set<Cell> trail;
            line(trail, {}, (Vec2::from_angle(TAU * d / STREAK_DIRS) * -(l - 1)).round());
            streaks.push_back(packer.add({-7, -7}, {7, 7}, [&](int x, int y) {
                return trail.contains({x, y}) ? WHITE : CLEAR;
            }));
        }
    texture = Texture::make(packer.picture);
}
