#pragma once
#include "engine/canvas/image.h"
#include "engine/canvas/texture.h"

#include <functional>

// Creates the image of a white disc. `opacity` returns its alpha at a distance from the centre: 0 is the centre, 1 the
// edge. Drawn additively in any size and colour, it looks like a soft light.
inline Texture radial_texture(const std::function<double(double)>& opacity) {
    constexpr int SIZE = 256;
    Image picture(SIZE, SIZE);
    for (int y = 0; y < SIZE; y++)
        for (int x = 0; x < SIZE; x++) {
            double d = Vec2(x + 0.5 - SIZE / 2, y + 0.5 - SIZE / 2).length() / (SIZE / 2);
            if (d < 1)
                picture.set(x, y, Color(WHITE, std::clamp(opacity(d), 0.0, 1.0)));
        }
    return Texture::make(picture);
}
