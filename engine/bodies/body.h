#pragma once
#include "engine/canvas/node2d.h"

#include <span>
#include <vector>

// A circle that moves and slides along walls and other bodies. It collides with everything whose `layer` has
// a bit in common with its `mask`; both may change at any time. The parent of a body, and all nodes above it, must
// stay at the origin, because collisions use the body's own position().
class Body : public Node2D {
public:
    struct Contact {
        Vec2 normal;   // points away from the obstacle
        bool is_wall;  // a wall, not a body
        Ref<Node> other;
    };

    double radius = 8;             // px
    uint32_t layer = 1, mask = 1;  // layer 0: nothing collides with it; mask 0: it collides with nothing
    Vec2 velocity;                 // px/s; a move removes what was directed into obstacles

    void move_and_slide(double delta);                                  // moves by `velocity`
    Vec2 real_velocity() const { return _real; }                        // px/s that the last move really achieved
    const std::vector<Contact>& contacts() const { return _contacts; }  // of the last move

protected:
    void _enter() override;  // overrides must call the versions of `Body`
    void _exit() override;

private:
    friend class Space;
    Vec2 _real;
    std::vector<Contact> _contacts;
};

// Static obstacles: rectangles, filled polygons, outlines and cells. An outline stops bodies from both sides,
// but isn't solid inside. The shapes may change while the level runs, but the node must not move.
class Walls : public Node2D {
public:
    uint32_t layer = 1;

    void clear();
    void add_rect(Rect rect);
    void add_polygon(std::span<const Vec2> points);
    void add_outline(std::span<const Vec2> points, bool closed = true);
    // Sets a grid of width x height cells: solid[y * width + x]. `cell` is the size of a cell in px.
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
