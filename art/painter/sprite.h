#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "art/painter/ramp.h"
#include "art/painter/shapes.h"

namespace painter {

class Sprite;

// A part of a figure that has just been drawn. Its shadows, lights and details are further shapes,
// clipped to the part. Valid as long as the sprite exists.
class Part {
public:
    Part(Sprite& sprite, Mask mask, std::string_view ramp) : _sprite(sprite), _mask(std::move(mask)), _ramp(ramp) {}

    Part& tone(int level, std::string_view shapes, std::string_view ramp = {}, double covered = 0.5);
    // Paints the pixels along the part's own border, on the named sides: u, d, l, r.
    Part& rim(int level, std::string_view sides = "ul", std::string_view ramp = {});
    // Makes all pixels covered by the shapes lighter or darker, whatever their material.
    Part& light(int steps, std::string_view shapes);
    // Marks the part as a limb for animation. The default is the body. Details (with sink 0) and
    // parts on cloth move with the part below them.
    Part& as(Limb limb);

    const Mask& mask() const { return _mask; }

private:
    Sprite& _sprite;
    Mask _mask;
    std::string _ramp;
};

// A figure painted in tones of the palette. It can be built from shapes laid over one another
// (part, tone), from text grids with one letter for each pixel (grid.h), or from both.
class Sprite {
public:
    Sprite(int width, int height) : _w(width), _h(height), _px(size_t(width) * height) {}

    int width() const { return _w; }
    int height() const { return _h; }
    Tone get(int x, int y) const { return x >= 0 && y >= 0 && x < _w && y < _h ? _px[size_t(y) * _w + x] : Tone{}; }
    void set(int x, int y, Tone t) {
        if (x >= 0 && y >= 0 && x < _w && y < _h)
            _px[size_t(y) * _w + x] = t;
    }

    // --- shapes (shapes.h describes their syntax)

    // Rotates the following shapes clockwise around `from`, and moves that point to `to`.
    void turn(double degrees, double from_x, double from_y, double to_x, double to_y, double scale = 1);
    void straight() { _turn = {}; }
    Mask mask(std::string_view shapes, double covered = 0.5) const;

    // Adds a part in one tone. The pixels below its edge become darker by `sink` levels, which
    // separates the parts without a black line. Use 0 for inlays and details.
    Part part(std::string_view ramp, int level, std::string_view shapes, int sink = 1, double covered = 0.5);
    Part part(std::string_view ramp, int level, Mask mask, int sink = 1);
    // Adds a part that is shaded as a rounded body, lit from the upper left. It becomes darker
    // towards its border over `round` px (small: flat with soft edges; large: a ball).
    Part form(std::string_view ramp, int level, std::string_view shapes, double round = 4, int sink = 1);
    // Lights the following forms from that direction: 1,0 is a lamp to the right.
    void lit_from(double x, double y) {
        _light_x = -x;
        _light_y = -y;
    }
    // Shapes that don't form a part, such as eyes and sparks.
    void dots(std::string_view ramp, int level, std::string_view pixels);
    void erase(std::string_view shapes);

    // --- other sprites

    void put(const Sprite& other, int x, int y);
    void put_under(const Sprite& other, int x, int y);
    // Like put(), but also darkens the pixels below and to the right of the new piece.
    void put_over(const Sprite& other, int x, int y, int sink = 1);

    Sprite flipped() const;
    // Rotated clockwise by quarter turns.
    Sprite turned(int quarters) const;
    Sprite crop(int x, int y, int w, int h) const;
    Sprite moved(int dx, int dy) const;
    // Twice the size, with smoothed edges.
    Sprite doubled() const;
    // Placed in a frame of this size, centred, feet on the bottom row. If the sprite is larger, this is a fault.
    Sprite fit(int width, int height, int lift = 0) const;
    // Without empty columns and rows around it.
    Sprite trimmed() const;

    // Marks everything painted within the shapes as that limb.
    Sprite& limb(Limb limb, std::string_view shapes);
    Sprite& limb(Limb limb, const Mask& mask);

    // --- finish

    // Replaces ramps, to make variants: each tone keeps its level.
    Sprite& swap(std::initializer_list<std::pair<std::string_view, std::string_view>> ramps);
    Sprite& shade(int steps);
    // Removes single pixels, which look like dirt.
    Sprite& clean();
    // Draws an outline of one pixel in the darkest tone of the neighbouring material, `lit` levels
    // lighter towards the light. Leave one pixel free at the borders.
    Sprite& outline(int lit = 1);

private:
    friend class Part;
    void _recolour(int x, int y, Tone t);  // keeps the limb of the pixel

    int _w, _h;
    std::vector<Tone> _px;
    Turn _turn;
    double _light_x = .5, _light_y = .62;
};

}  // namespace painter
