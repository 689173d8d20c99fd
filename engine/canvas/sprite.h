#pragma once
#include "engine/canvas/node2d.h"

// Draws a texture at its position: all of it, a region, or one frame of a sheet.
class Sprite : public Node2D {
public:
    // Space in px around the image, for materials that move its pixels. The material must hide what lies
    // outside of `region`.
    struct Margin {
        Margin(double all = 0) : Margin(all, all, all) {}
        Margin(double sides, double above, double below)
            : sides(float(sides)),
              above(float(above)),
              below(float(below)) {}
        float sides, above, below;
    };

    Sprite() { _look = SPRITE; }
    explicit Sprite(const Texture& texture) : Sprite() { this->texture = texture; }
    explicit Sprite(const std::string& path) : Sprite(Texture::load(path)) {}

    // Fields may change at any time: they are read at every drawing.
    Texture texture;
    Rect region;  // of the texture; empty: all of it
    Vec2 offset;  // moves the image, but not the node
    bool centered = true;
    bool flip_h = false, flip_v = false;
    int columns = 1, rows = 1, frame = 0;  // the texture is a sheet of equal frames
    Margin margin;

    Rect shown() const;  // the visible part of the texture, px
    Vec2 frame_size() const { return shown().size; }
    Rect rect() const;  // the area it covers, in its own coordinates
};
