#pragma once
#include "engine/values/geometry.h"

#include <cstdint>
#include <vector>

// Finds the shortest path over the free cells of a grid. A diagonal step needs both cells beside it free.
class GridPath {
public:
    void build(int width, int height, const std::vector<uint8_t>& solid);
    int width() const { return _width; }
    int height() const { return _height; }
    void set_solid(Cell cell, bool solid);
    bool is_solid(Cell cell) const;  // cells outside the grid are solid

    // Returns the cells of the path, including `from` and `to`. If `to` can't be reached, the path leads to
    // the reachable cell that is nearest to it in a straight line (if there are several, to the one with the
    // shortest path). Empty if `from` is solid or outside the grid.
    std::vector<Cell> find(Cell from, Cell to) const;
    bool can_reach(Cell from, Cell to) const;

private:
    int _width = 0, _height = 0;
    std::vector<uint8_t> _solid;
    // Reused by all searches, so that they allocate only their result.
    struct Open {
        float estimate, length;  // estimated length of the whole path; length up to `cell`
        int32_t cell;
    };
    int _at(Cell cell) const { return cell.y * _width + cell.x; }
    float _search_path(Cell from, Cell to) const;  // returns the length in cells; `_from` holds the path
    void _find_areas() const;
    mutable std::vector<uint32_t> _seen;  // number of the search that last visited the cell
    mutable std::vector<float> _cost;
    mutable std::vector<int32_t> _from;
    mutable std::vector<Open> _open;
    mutable std::vector<int32_t> _area;  // cells with the same number can reach each other
    mutable uint32_t _search = 0;
    mutable bool _areas_known = false;
};
