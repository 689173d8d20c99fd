#pragma once
#include "engine/values/geometry.h"

#include <cstdint>
#include <vector>

// Finds the shortest path over the free cells of a grid. Diagonal steps are allowed if they don't cut the corner of a
// solid cell.
class GridPath {
public:
    void build(int width, int height, const std::vector<uint8_t>& solid);
    int width() const { return _width; }
    int height() const { return _height; }
    void set_solid(Cell cell, bool solid);
    bool is_solid(Cell cell) const;  // also true for cells outside the grid

    // Returns the cells of the path, including `from` and `to`. If `to` can't be reached, the path leads to the
    // reachable cell with the smallest distance to it; of several such cells, to the one with the shortest path.
    // Returns nothing if `from` is solid.
    std::vector<Cell> find(Cell from, Cell to) const;
    bool can_reach(Cell from, Cell to) const;

private:
    int _width = 0, _height = 0;
    std::vector<uint8_t> _solid;
    struct Open {                // a cell from which the search can go on
        float estimate, length;  // estimated length of the whole path; length of the path to `cell`
        int32_t cell;
    };
    int _at(Cell cell) const { return cell.y * _width + cell.x; }
    float _search_path(Cell from, Cell to) const;  // the path is then in `_from`; returns its length, INFINITY if none
    void _find_areas() const;

    // All searches use the same arrays, so that they needn't allocate any. All but `_open` have an entry for each cell.
    mutable std::vector<uint32_t> _seen;  // value of `_search` when the cell was last visited
    mutable std::vector<float> _cost;     // length of the shortest path to the cell that was found so far
    mutable std::vector<int32_t> _from;   // the previous cell of that path; -1 at its start
    mutable std::vector<Open> _open;
    mutable std::vector<int32_t> _area;  // there is a path between cells with the same number; -1 for solid cells
    mutable uint32_t _search = 0;
    mutable bool _areas_known = false;
};
