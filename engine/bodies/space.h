#pragma once
#include "engine/bodies/body.h"

// Moves bodies and finds their collisions. It knows all bodies and walls in the tree. To find the shapes of walls
// near a body quickly, it divides them into pieces and sorts these into a grid of squares.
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
    // The grid has SIDE x SIDE squares and repeats in all directions, so that a level may have any size and position. A
    // square can therefore contain pieces that are far away from each other. Comparing their bounds sorts them out.
    static constexpr int SIDE = 64;       // squares in each direction, a power of two
    static constexpr double SQUARE = 64;  // px, width and height of a square

    struct Piece {
        enum Kind : uint8_t { RECT, EDGE, SIDE_OF_AREA, AREA } kind;
        // Upper left and lower right corner, or the ends of an edge. A polygon's inside is on the right of its edges.
        Vec2 a, b;
        Rect bounds;
        Walls* owner;
        int first = 0, count = 0;  // for AREA: index of its first corner in `_points`, and their number
        uint32_t seen = 0;         // value of `_search` when the piece was last found
    };
    struct Obstacle {        // something that the current move may touch
        const Piece* piece;  // null if it is a body or a cell of a grid
        Node* owner;
        double x, y, right, bottom;  // edges of a cell; for a body, `x` and `y` are its position
        // For a body: px to which its centre and that of the moving body are pushed apart. For other obstacles: 0.
        double reach;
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
    // `_square_pieces` lists the indices of the pieces in each square. Those in square i begin at _square_start[i] and
    // end before _square_start[i + 1].
    std::vector<int> _square_start, _square_pieces;
    std::vector<Obstacle> _obstacles;
    uint32_t _search = 0;
    bool _needs_rebuild = false;
};
