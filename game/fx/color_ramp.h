#pragma once
#include "engine/values/color.h"

#include <algorithm>
#include <initializer_list>

// The colours that an effect has one after the other, up to five. In most ramps, the first is a bright flash, the
// second the main colour, and the last the colour in which the effect fades.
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
    // The colour when `share` (0 to 1) of the effect's life is over.
    constexpr Color at(double share) const {
        return _colors[std::clamp(int(share * _count), 0, std::max(_count - 1, 0))];
    }
    constexpr bool operator==(const ColorRamp&) const = default;

private:
    Color _colors[MOST];
    int _count = 0;
};
