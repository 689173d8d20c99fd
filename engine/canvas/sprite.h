#pragma once
#include "engine/canvas/node2d.h"

// Draws a texture at its position: all of it, a region, or one frame of an animation.
class Sprite : public Node2D {
public:
    // Space around the image, in px, in which the shader of the material also draws, for effects that go beyond the
    // edges. The shader must make the rest of this space transparent: the texture may have another frame there.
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
    int columns = 1, rows = 1;  // the region consists of so many columns and rows of frames
    int frame = 0;              // number of the shown frame, counted row by row from 0
    Margin margin;              // needs a material and `sides` above 0; ignored while the sprite is clipped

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
