#pragma once
#include "engine/values/geometry.h"

#include <cstdint>
#include <vector>

// Ways over the cells of a grid. A diagonal step needs both neighbours free.
class GridPath {
public:
    void build(int width, int height, const std::vector<uint8_t>& solid);
    int width() const { return _width; }
    int height() const { return _height; }
    void set_solid(Cell cell, bool solid);
    bool solid(Cell cell) const;                    // outside: solid

    // From the first to the last cell, both included. When the goal can't be reached: to the
    // reachable cell nearest to it in a straight line (of several, the one with the shorter way).
    // Empty when the start is solid or outside.
    std::vector<Cell> find(Cell from, Cell to) const;
    bool reaches(Cell from, Cell to) const;

private:
    int _width = 0, _height = 0;
    std::vector<uint8_t> _solid;
    // Kept between searches, so that they allocate nothing but their result.
    struct Open {
        float guess, way;                           // with the straight way from there to the goal; up to there
        int32_t cell;
    };
    int _at(Cell cell) const { return cell.y * _width + cell.x; }
    float _search_way(Cell from, Cell to) const;    // its length in cells; the way stands in _from
    void _find_rooms() const;
    mutable std::vector<uint32_t> _seen;            // in which search a cell was last touched
    mutable std::vector<float> _cost;
    mutable std::vector<int32_t> _from;
    mutable std::vector<Open> _open;
    mutable std::vector<int32_t> _room;             // cells with the same number reach each other
    mutable uint32_t _search = 0;
    mutable bool _rooms_known = false;
};
