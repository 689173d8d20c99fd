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

// One part of a figure just laid down. Its shadows, lights and details are further shapes, clipped
// to it. It serves only until the sprite is gone.
class Part {
public:
    Part(Sprite& sprite, Mask mask, std::string_view ramp) : _sprite(sprite), _mask(std::move(mask)), _ramp(ramp) {}

    Part& tone(int level, std::string_view shapes, std::string_view ramp = {}, double covered = 0.5);
    // The pixels along the part's own border on the sides named: u, d, l, r.
    Part& rim(int level, std::string_view sides = "ul", std::string_view ramp = {});
    // Every pixel the shapes cover grows lighter or darker by some steps, whatever it is made of.
    Part& light(int steps, std::string_view shapes);
    // It moves as that limb. If nobody says so it is the body's; details (sink 0) and what lies on
    // cloth go with what is below them.
    Part& as(Limb limb);

    const Mask& mask() const { return _mask; }

private:
    Sprite& _sprite;
    Mask _mask;
    std::string _ramp;
};

// A figure made of tones of the common ramps. Two ways lead to one and mix freely: shapes laid
// over one another (part, tone), and text grids with a letter a pixel (grid.h).
class Sprite {
public:
    Sprite(int width, int height) : _w(width), _h(height), _px(size_t(width) * height) {}

    int width() const { return _w; }
    int height() const { return _h; }
    Tone get(int x, int y) const { return x >= 0 && y >= 0 && x < _w && y < _h ? _px[size_t(y) * _w + x] : Tone{}; }
    void set(int x, int y, Tone t) { if (x >= 0 && y >= 0 && x < _w && y < _h) _px[size_t(y) * _w + x] = t; }

    // --- shapes (their language stands in shapes.h)

    // Following shapes are turned clockwise round `from`, which lands on `to`.
    void turn(double degrees, double from_x, double from_y, double to_x, double to_y, double scale = 1);
    void straight() { _turn = {}; }
    Mask mask(std::string_view shapes, double covered = 0.5) const;

    // A new part in one tone. What lies under its rim grows darker by `sink` steps, which parts
    // them without a black line; 0 for inlays and details.
    Part part(std::string_view ramp, int level, std::string_view shapes, int sink = 1, double covered = 0.5);
    Part part(std::string_view ramp, int level, Mask mask, int sink = 1);
    // A part that is shaded as a rounded body, lit from the upper left: it curves down towards its
    // border over `round` px (small: a flat thing with soft edges; large: a ball).
    Part form(std::string_view ramp, int level, std::string_view shapes, double round = 4, int sink = 1);
    // Forms that follow catch the light of a lamp on that side: 1,0 stands right of them.
    void lit_from(double x, double y) { _light_x = -x; _light_y = -y; }
    // Loose shapes without a part, such as eyes and sparks.
    void dots(std::string_view ramp, int level, std::string_view pixels);
    void erase(std::string_view shapes);

    // --- other sprites

    void put(const Sprite& other, int x, int y);
    void put_under(const Sprite& other, int x, int y);
    // Like put, but what lies below or right of the new piece grows darker.
    void put_over(const Sprite& other, int x, int y, int sink = 1);

    Sprite flipped() const;
    // Turned clockwise by quarters.
    Sprite turned(int quarters) const;
    Sprite crop(int x, int y, int w, int h) const;
    Sprite moved(int dx, int dy) const;
    // Twice the size with smoothed steps.
    Sprite doubled() const;
    // Set into a frame of this size, centred, feet on the bottom row; a fault if it is larger.
    Sprite fit(int width, int height, int lift = 0) const;
    // Without the empty columns and rows round it.
    Sprite trimmed() const;

    // All that is painted within the shapes moves as that limb.
    Sprite& limb(Limb limb, std::string_view shapes);
    Sprite& limb(Limb limb, const Mask& mask);

    // --- finish

    // Variants: every tone of one ramp becomes the same level of another.
    Sprite& swap(std::initializer_list<std::pair<std::string_view, std::string_view>> ramps);
    Sprite& shade(int steps);
    // Lone pixels are dirt: away with them.
    Sprite& clean();
    // One pixel round the figure, in the darkest tone of the material beside it, a step lighter
    // towards the light. Leave a pixel of room at the borders.
    Sprite& outline(int lit = 1);

private:
    friend class Part;
    void _recolour(int x, int y, Tone t);           // it stays the limb it is

    int _w, _h;
    std::vector<Tone> _px;
    Turn _turn;
    double _light_x = .5, _light_y = .62;
};

}
