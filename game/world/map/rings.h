#pragma once
#include "engine/values/geometry.h"

// Returns a cell near `middle` for which `fits` is true, or {-1, -1} if there is none up to `reach` cells away.
// It searches in growing squares around the middle, each row by row from the top.
template <class Fits>
Cell first_around(Cell middle, int reach, Fits fits) {
    for (int r = 0; r <= reach; r++)
        for (int y = -r; y <= r; y++)
            for (int x = -r; x <= r; x += std::abs(y) == r || r == 0 ? 1 : 2 * r)
                if (Cell cell = middle + Cell{x, y}; fits(cell))
                    return cell;
    return {-1, -1};
}
