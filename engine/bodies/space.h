#pragma once
#include "engine/bodies/body.h"

// The collision system of the running tree. It knows all bodies and sorts the pieces of walls into a grid of squares.
class Space {
public:
    static Space& get();

    void add(Body* body) { _bodies.push_back(body); }
    void remove(Body* body) { std::erase(_bodies, body); }
    void add(Walls* walls);
    void remove(Walls* walls);
    void walls_changed() { _needs_rebuild = true; }
    void move(Body& body, double delta);

private:
    // The grid repeats in all directions, so that a level may have any size and position. Pieces that only
    // share a square because of this are told apart by their bounds.
    static constexpr int SIDE = 64;       // squares in each direction, a power of two
    static constexpr double SQUARE = 64;  // px

    struct Piece {
        enum Kind : uint8_t { RECT, EDGE, SIDE_OF_AREA, AREA } kind;
        Vec2 a, b;  // corners, or ends of an edge with the inside on its right
        Rect bounds;
        Walls* owner;
        int first = 0, count = 0;  // of an area: its corners in `_points`
        uint32_t seen = 0;
    };
    struct Obstacle {        // an obstacle that the current move may touch
        const Piece* piece;  // null: another body, or a cell of a grid
        Node* owner;
        double x, y, right, bottom;  // edges of the cell; of a body: its position in x, y
        double reach;                // of a body: px that both centres must be apart; otherwise 0
    };
    struct Overlap {
        double depth = 0, nx = 0, ny = 0;
        const Obstacle* near = nullptr;
    };

    void _rebuild();
    void _find_obstacles(const Body& body, double delta);
    void _leave_solid_cells(const Body& body, double& x, double& y) const;
    Overlap _deepest_overlap(double x, double y, double radius, double from_x, double from_y, bool only_fixed) const;

    std::vector<Body*> _bodies;
    std::vector<Walls*> _walls, _grids;
    std::vector<Piece> _pieces;
    std::vector<Vec2> _points;
    std::vector<int> _square_start,
        _square_pieces;  // square i: _square_pieces[_square_start[i]] to _square_pieces[_square_start[i + 1] - 1]
    std::vector<Obstacle> _obstacles;
    uint32_t _search = 0;
    bool _needs_rebuild = false;
};
