#pragma once
#include "engine/values/geometry.h"

// The first cell that will do, in squares around a middle: near ones first, in each from the top, left
// to right. {-1, -1} when there is none.
template <class Fits>
Cell first_around(Cell middle, int reach, Fits fits) {
    for (int r = 0; r <= reach; r++)
        for (int y = -r; y <= r; y++)
            for (int x = -r; x <= r; x += std::abs(y) == r || r == 0 ? 1 : 2 * r)
                if (Cell cell = middle + Cell{x, y}; fits(cell))
                    return cell;
    return {-1, -1};
}
