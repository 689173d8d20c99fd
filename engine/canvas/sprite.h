#pragma once
#include "engine/canvas/node2d.h"

// Draws a texture at its position: all of it, a region, or one frame of an animation.
class Sprite : public Node2D {
public:
    // Space around the image, in px, for a material that moves its pixels beyond the edges. The shader must make
    // everything transparent that it doesn't want to show there: the texture may go on with other images.
    struct Margin {
        Margin(double all = 0) : Margin(all, all, all) {}
        Margin(double sides, double above, double below)
            : sides(float(sides)),
              above(float(above)),
              below(float(below)) {}
        float sides, above, below;
    };

    Sprite() { _draw_kind = SPRITE; }
    explicit Sprite(const Texture& texture) : Sprite() { this->texture = texture; }
    explicit Sprite(const std::string& path) : Sprite(Texture::load(path)) {}

    // These fields may change at any time. They need no queue_redraw().
    Texture texture;
    Rect region;           // the part of the texture that is used; empty: all of it
    Vec2 offset;           // px; moves the image, but not the children
    bool centered = true;  // false: the position is that of the upper left corner
    bool flip_h = false, flip_v = false;
    int columns = 1, rows = 1;  // the region is a sheet with this many frames of equal size
    int frame = 0;              // the one that is shown, counted row by row
    Margin margin;              // only used with a material

    Rect shown() const {  // the part of the texture that is shown, px
        Rect all = region.size.x > 0 ? region : Rect(Vec2(), texture.size());
        if (columns <= 1 && rows <= 1)
            return all;
        Vec2 size = all.size / Vec2(columns, rows);
        return {all.position + size * Vec2(frame % columns, frame / columns), size};
    }
    Vec2 frame_size() const { return shown().size; }
    Rect rect() const {  // the area that the image covers, in the sprite's own coordinates
        Vec2 size = frame_size();
        return {centered ? offset - size * 0.5 : offset, size};
    }
};
