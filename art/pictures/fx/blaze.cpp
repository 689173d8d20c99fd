#include "art/pictures/fx/blaze.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>

namespace fx {
namespace {

struct Family {
    std::array<uint32_t, HOT + 1> colours;      // from fading smoke to the white core
    Stuff stuff;
};

const std::map<std::string_view, Family> FAMILIES = {
    {"fire",   {{0x2a1622, 0x5c1a20, 0xa82a18, 0xe2591a, 0xfb9a2c, 0xffd45e, 0xfff6c0}, Stuff::PUFFS}},
    {"ember",  {{0x2c0e14, 0x6c1c18, 0xb83c18, 0xee6c1e, 0xfca038, 0xffcc70, 0xfff4cc}, Stuff::PUFFS}},
    {"hell",   {{0x180410, 0x3c0820, 0x7a1028, 0xb82030, 0xe84c38, 0xfc9450, 0xffe4a0}, Stuff::PUFFS}},
    {"cold",   {{0x10203c, 0x1c4a78, 0x2f86b4, 0x58bcd8, 0x9ae4ee, 0xd4f8fa, 0xffffff}, Stuff::SHARDS}},
    {"light",  {{0x1a1640, 0x3c2e8c, 0x6a52d2, 0x9a86f2, 0xc6baff, 0xe8e4ff, 0xffffff}, Stuff::ARCS}},
    {"magic",  {{0x24103c, 0x54207c, 0x8e3cb4, 0xc466e0, 0xe49cf4, 0xf8d0ff, 0xffffff}, Stuff::RAYS}},
    {"spirit", {{0x0c2824, 0x1c5044, 0x348a6c, 0x62c090, 0x9ce8b4, 0xd2fad8, 0xffffff}, Stuff::PUFFS}},
    {"toxic",  {{0x142410, 0x2c4c14, 0x4e861c, 0x82c02c, 0xb8e850, 0xe4fc94, 0xffffe0}, Stuff::DROPS}},
    {"blood",  {{0x1c0610, 0x44081a, 0x7a1020, 0xac1e28, 0xd8443c, 0xf08468, 0xffd0b0}, Stuff::DROPS}},
    {"phys",   {{0x2c242c, 0x5c4c4c, 0x94806c, 0xc8b088, 0xecdcb0, 0xfcf4dc, 0xffffff}, Stuff::RAYS}},
    {"rage",   {{0x2c0c18, 0x641420, 0xa82c20, 0xe05024, 0xfc8a38, 0xffc878, 0xfff4dc}, Stuff::RAYS}},
    {"gold",   {{0x2c1a18, 0x6a4220, 0xa8742c, 0xdca440, 0xf8cf64, 0xffeaa0, 0xfffce0}, Stuff::RAYS}},
    {"wind",   {{0x14282c, 0x22504e, 0x3c867c, 0x6cbca6, 0xa8e6cc, 0xdcfaec, 0xffffff}, Stuff::PUFFS}},
    {"dust",   {{0x221c20, 0x382e30, 0x52453f, 0x6e5e52, 0x8c7b68, 0xaa9a84, 0xc8bca4}, Stuff::PUFFS}},
    {"snow",   {{0x343c54, 0x566078, 0x78839c, 0x98a4b8, 0xb8c4d0, 0xd4dee4, 0xf0f6f8}, Stuff::PUFFS}},
    {"storm",  {{0x14141f, 0x242536, 0x393b50, 0x55586c, 0x787c8c, 0xa2a6b0, 0xd0d4d8}, Stuff::PUFFS}},
};

const Family& family_of(std::string_view name) {
    auto found = FAMILIES.find(name);
    if (found == FAMILIES.end()) {
        fault("no family of effects is called '" + std::string(name) + "'");
        return FAMILIES.at("fire");
    }
    return found->second;
}

}

Stuff stuff_of(std::string_view family) {
    return family_of(family).stuff;
}

void Blaze::set(int x, int y, int heat) {
    if (x >= 0 && y >= 0 && x < _w && y < _h)
        _heat[size_t(y) * _w + x] = int8_t(std::clamp(heat, -1, HOT));
}

void Blaze::add(double fx, double fy, int heat) {
    int x = int(std::floor(fx)), y = int(std::floor(fy));
    if (heat > get(x, y))
        set(x, y, heat);
}

void Blaze::puff(double cx, double cy, double r, int heat, int seed) {
    for (int y = int(cy - r - 1); y <= int(cy + r + 1); y++)
        for (int x = int(cx - r - 1); x <= int(cx + r + 1); x++) {
            double dx = x + .5 - cx, dy = y + .5 - cy, d = std::hypot(dx, dy) + (grain(x / 2, y / 2, seed) - .5) * r * .3;
            if (d > r)
                continue;
            double lit = -(dx * .6 + dy) / r;
            int h = heat + (lit > .35) - (lit < -.45) - (d > r - 1 && lit < .2);
            set(x, y, std::max(h, 0));
        }
}

void Blaze::disc(double cx, double cy, double rx, double ry, int heat) {
    for (int y = int(cy - ry - 1); y <= int(cy + ry + 1); y++)
        for (int x = int(cx - rx - 1); x <= int(cx + rx + 1); x++) {
            double u = (x + .5 - cx) / rx, v = (y + .5 - cy) / ry;
            if (u * u + v * v <= 1)
                add(x, y, heat);
        }
}

void Blaze::ray(double x, double y, double angle, double length, double width, int heat) {
    double c = std::cos(angle), s = std::sin(angle);
    for (double t = 0; t < length; t += .5) {
        double half = width * (1 - t / length) / 2;
        int h = heat - int(t / length * 2.4);
        for (double o = -half; o <= half; o += .5)
            add(x + c * t - s * o, y + s * t + c * o, h);
        add(x + c * t, y + s * t, h);
    }
}

void Blaze::arc(double x, double y, double angle, double length, int heat, int seed) {
    Dice dice(seed);
    double turn = angle;
    for (double t = 0; t < length; t += 1) {
        if (int(t) % 4 == 0)
            turn = angle + dice.real(-.95, .95);
        x += std::cos(turn);
        y += std::sin(turn);
        add(x, y, heat);
        add(x + 1, y, heat - 2);
        add(x, y + 1, heat - 3);
        if (dice.chance(.06) && length - t > 6)
            arc(x, y, angle + dice.real(-1, 1), (length - t) * .5, heat - 1, seed + 7);
    }
}

void Blaze::shard(double x, double y, double angle, double length, double width, int heat) {
    double c = std::cos(angle), s = std::sin(angle);
    for (double t = 0; t < length; t += .4) {
        double k = t / length, half = width / 2 * (k < .35 ? k / .35 : (1 - k) / .65);
        for (double o = -half; o <= half; o += .4) {
            int px = int(x + c * t - s * o), py = int(y + s * t + c * o);
            // Two sides of different brightness, with a bright ridge between them.
            set(px, py, std::abs(o) < .4 ? heat + 1 : o * (c - s) > 0 ? heat - 1 : heat);
        }
    }
}

void Blaze::crescent(double cx, double cy, double rx, double ry, double from, double to, double width, int heat) {
    for (double a = from; a < to; a += .4 / std::max(rx, ry)) {
        double k = (a - from) / (to - from), w = width * std::sin(k * M_PI);
        for (double o = 0; o <= w; o += .5) {
            double f = 1 - o / std::max(rx, ry);
            int h = heat - int(o / std::max(w, 1.0) * 3.2);
            add(cx + std::cos(a) * rx * f, cy + std::sin(a) * ry * f, h);
        }
    }
}

void Blaze::bite(double cx, double cy, double r, int seed) {
    for (int y = int(cy - r - 1); y <= int(cy + r + 1); y++)
        for (int x = int(cx - r - 1); x <= int(cx + r + 1); x++)
            if (std::hypot(x + .5 - cx, y + .5 - cy) + (grain(x / 2, y / 2, seed) - .5) * r * .5 < r)
                set(x, y, -1);
}

Picture Blaze::picture(std::string_view family) const {
    return picture(family, 1);
}

Picture Blaze::picture(std::string_view name, double alpha) const {
    const Family& family = family_of(name);
    Picture p(_w, _h);
    for (int y = 0; y < _h; y++)
        for (int x = 0; x < _w; x++)
            if (int h = get(x, y); h >= 0) {
                uint32_t c = family.colours[h];
                p.set(x, y, {uint8_t(c >> 16), uint8_t(c >> 8), uint8_t(c), uint8_t(std::lround(255 * alpha))});
            }
    return p;
}

}
