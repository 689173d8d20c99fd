#include "art/pictures/tiles/laid_floors.h"

#include <algorithm>

namespace land {

Picture laid(const Sprite& drawn, int seed, double whole, int wide) {
    constexpr int HIGH = 3;
    constexpr Colour DARK{12, 12, 26, 255}, LIGHT{240, 234, 210, 255};
    Picture p(drawn.width(), drawn.height());
    for (int y = 0; y < drawn.height(); y++)
        for (int x = 0; x < drawn.width(); x++) {
            const int row = y / HIGH, shift = row % 2 * wide / 2, column = (x + shift) / wide, left = column * wide - shift, top = row * HIGH;
            const Tone stone = drawn.get(x, y);
            if (stone.clear() || hills(left / 15.0, top / 11.0, 64, seed) + .12 * grain(column, row, seed) > whole)
                continue;
            const double luck = grain(column, row, seed + 1);
            const bool joint = (x + shift) % wide == wide - 1 || y % HIGH == HIGH - 1;
            const Colour own = mix(stone.colour(), luck < .5 ? DARK : LIGHT, .22 * std::abs(luck - .5));
            p.set(x, y, mix(own, DARK, joint ? .26 : 0));
        }
    return p;
}

Picture aside(const Picture& picture, int right, int down) {
    Picture p(picture.width() + 2 * std::abs(right), picture.height() + 2 * std::abs(down));
    p.put(picture, std::max(0, 2 * right), std::max(0, 2 * down));
    return p;
}

std::string Round::at(double turn, double far) const { return text(" {},{}", x + r * far * std::cos(turn), y + r * SLANT * far * std::sin(turn)); }

std::string Round::disc(double far) const { return text("e:{},{},{},{}", x, y, r * far, r * SLANT * far); }

void Round::rings(Sprite& s, std::initializer_list<std::tuple<double, const char*, int>> rings) const {
    for (auto [far, ramp, level] : rings)
        s.part(ramp, level, disc(far), 0);
}

}
