#pragma once
#include "engine/values/color.h"

#include <algorithm>
#include <initializer_list>

// The colours that an effect passes through during its life, up to five. The first is the initial
// flash, the second the main colour, the last the colour in which it fades.
struct ColorRamp {
    static constexpr int MOST = 5;

    constexpr ColorRamp() = default;
    constexpr ColorRamp(std::initializer_list<Color> from) {
        for (Color color : from)
            if (_count < MOST)
                _colors[_count++] = color;
    }

    constexpr int size() const { return _count; }
    constexpr const Color& operator[](int i) const { return _colors[i]; }
    // Colour at `share` (0 to 1) of the effect's life. Each colour covers an equal part of it.
    constexpr Color at(double share) const {
        return _colors[std::clamp(int(share * _count), 0, std::max(_count - 1, 0))];
    }
    constexpr bool operator==(const ColorRamp&) const = default;

private:
    Color _colors[MOST];
    int _count = 0;
};
