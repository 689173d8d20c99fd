#pragma once
#include "engine/bodies/body.h"

// What all bodies of the running tree move in: the walls, sorted into squares, and the bodies.
class Space {
public:
    static Space& get();

    void add(Body* body) { _bodies.push_back(body); }
    void remove(Body* body) { std::erase(_bodies, body); }
    void add(Walls* walls);
    void remove(Walls* walls);
    void walls_changed() { _stale = true; }
    void move(Body& body, double delta);

private:
    // Squares repeat like a carpet, so that a level may lie anywhere. What shares a square by
    // that is told apart by its bounds.
    static constexpr int SIDE = 64;                 // squares, a power of two
    static constexpr double SQUARE = 64;            // px

    struct Piece {
        enum Kind : uint8_t { RECT, EDGE, SIDE_OF_AREA, AREA } kind;
        Vec2 a, b;                                  // corners, or ends with the inside on the left
        Rect bounds;
        Walls* owner;
        int first = 0, count = 0;                   // of an area: its points
        uint32_t seen = 0;
    };
    struct Near {                                   // what a move may run into
        const Piece* piece;                         // none: another body, or a cell of a grid
        Node* owner;
        double x, y, right, bottom;                 // the cell; of a body its place
        double reach;                               // of a body: how near the two may come
    };
    struct Hit {
        double depth = 0, nx = 0, ny = 0;
        const Near* near = nullptr;
    };

    void _rebuild();
    void _gather(const Body& body, double delta);
    void _leave_solid_cells(const Body& body, double& x, double& y) const;
    Hit _deepest(double x, double y, double radius, double from_x, double from_y, bool only_fixed) const;

    std::vector<Body*> _bodies;
    std::vector<Walls*> _walls, _grids;
    std::vector<Piece> _pieces;
    std::vector<Vec2> _points;
    std::vector<int> _start, _listed;               // of each square: its pieces in _listed
    std::vector<Near> _near;
    uint32_t _search = 0;
    bool _stale = false;
};
