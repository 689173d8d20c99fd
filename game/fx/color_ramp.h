#pragma once
#include "engine/values/color.h"

#include <algorithm>
#include <initializer_list>

// Up to five colours that an effect runs through, from its first flash to its last shadow. The
// first is the flash, the second the main colour.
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
    // The colour at that share of the effect's life; each one covers an equal part of it.
    constexpr Color at(double share) const { return _colors[std::clamp(int(share * _count), 0, std::max(_count - 1, 0))]; }
    constexpr bool operator==(const ColorRamp&) const = default;

private:
    Color _colors[MOST];
    int _count = 0;
};
