#pragma once
#include "engine/canvas/node2d.h"

// A picture with a place: the whole texture, a region of it, or one frame of a strip.
class Sprite : public Node2D {
public:
    // px drawn around the picture, for materials that move its pixels. They mask what lies outside `region`.
    struct Margin {
        Margin(double all = 0) : Margin(all, all, all) {}
        Margin(double sides, double above, double below) : sides(float(sides)), above(float(above)), below(float(below)) {}
        float sides, above, below;
    };

    Sprite() { _look = SPRITE; }
    explicit Sprite(const Texture& texture) : Sprite() { this->texture = texture; }
    explicit Sprite(const std::string& path) : Sprite(Texture::load(path)) {}

    // Fields may change at any time: they are read at every drawing.
    Texture texture;
    Rect region;                        // of the texture; no size: all of it
    Vec2 offset;                        // moves the picture, not the place
    bool centered = true;
    bool flip_h = false, flip_v = false;
    int columns = 1, rows = 1, frame = 0;        // a sheet of equal cells
    Margin margin;

    Rect shown() const;                 // the part of the texture that is seen, in its pixels
    Vec2 frame_size() const { return shown().size; }
    Rect rect() const;                  // what it covers, in its own space
};
