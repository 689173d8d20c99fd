#pragma once
#include "engine/canvas/node2d.h"

#include <span>
#include <vector>

// A circle that moves and slides along walls and other circles. Which ones it meets is told by
// bits: it stops at everything whose `layer` has a bit of its `mask`. Both may change at any time.
// Bodies stand in layers that stay at the origin, so that their position is their place in the level.
class Body : public Node2D {
public:
    struct Contact {
        Vec2 normal;                    // away from what was met
        bool fixed;                     // a wall, not a body
        Ref<Node> other;
    };

    double radius = 8;                  // px
    uint32_t layer = 1, mask = 1;       // no bits: nobody meets it, it meets nobody
    Vec2 velocity;                      // px/s; after a move: what is left of it after sliding

    void move_and_slide(double delta);  // by `velocity`
    Vec2 real_velocity() const { return _real; }                     // what the last move achieved
    const std::vector<Contact>& contacts() const { return _contacts; }      // of the last move

protected:
    void _enter() override;             // a class that overrides these calls Body's
    void _exit() override;

private:
    friend class Space;
    Vec2 _real;
    std::vector<Contact> _contacts;
};

// Things that stand still: rectangles, filled polygons, and outlines that stop from both sides but
// are not solid inside. May be rebuilt while the level runs; the node itself stays where it entered.
class Walls : public Node2D {
public:
    uint32_t layer = 1;

    void clear();
    void add_rect(Rect rect);
    void add_polygon(std::span<const Vec2> points);
    void add_outline(std::span<const Vec2> points, bool closed = true);
    // Many cells at once: solid[y * width + x] for a grid of width x height cells.
    void set_cells(int width, int height, double cell, const std::vector<uint8_t>& solid);
    void set_cell(Cell at, bool solid);             // one of those, at once

protected:
    void _enter() override;
    void _exit() override;

private:
    friend class Space;
    struct Shape {
        enum Kind : uint8_t { RECT, POLYGON, OUTLINE, CHAIN } kind;
        Rect bounds;
        std::vector<Vec2> points;
    };
    std::vector<Shape> _shapes;
    std::vector<uint8_t> _cells;
    int _width = 0, _height = 0;
    double _cell = 32;
};
