#pragma once
#include "engine/canvas/node2d.h"

#include <span>
#include <vector>

// A circle that moves and slides along walls and other bodies. It collides with everything whose `layer` has a bit in
// common with its `mask`. All nodes above a body must stay at the origin, because collisions use position(), which is
// relative to the parent.
class Body : public Node2D {
public:
    struct Contact {
        Vec2 normal;   // points away from the obstacle
        bool is_wall;  // true if `other` is a `Walls`, false if it is a `Body`
        Ref<Node> other;
    };

    double radius = 8;             // px
    uint32_t layer = 1, mask = 1;  // layer 0: nothing collides with it; mask 0: it collides with nothing
    Vec2 velocity;                 // px/s; move_and_slide() removes the part that is directed into an obstacle

    void move_and_slide(double delta);            // moves by `velocity` * `delta`, as far as obstacles allow
    Vec2 real_velocity() const { return _real; }  // px/s by which the last move changed the position
    const std::vector<Contact>& contacts() const { return _contacts; }  // obstacles that the last move touched

protected:
    void _enter() override;  // subclasses that override _enter() or _exit() must call these versions
    void _exit() override;

private:
    friend class Space;
    Vec2 _real;
    std::vector<Contact> _contacts;
};

// Obstacles that don't move: rectangles, polygons, outlines and the cells of a grid. An outline is hollow: bodies can
// move inside it, and can't cross its line from either side. Shapes may be added and cells changed at any time, but the
// node itself must not move.
class Walls : public Node2D {
public:
    uint32_t layer = 1;

    void clear();
    void add_rect(Rect rect);
    void add_polygon(std::span<const Vec2> points);
    void add_outline(std::span<const Vec2> points, bool closed = true);
    // Sets a grid of width x height cells. `cell` is the size of a cell in px. solid[y * width + x] isn't 0 if bodies
    // can't enter that cell.
    void set_cells(int width, int height, double cell, const std::vector<uint8_t>& solid);
    void set_cell(Cell at, bool solid);  // changes one of these cells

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
