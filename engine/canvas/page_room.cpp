#include "engine/canvas/page_room.h"

#include <algorithm>

// Marks the cells at which `length` free cells in a row begin.
template <class Row>
static Row runs(Row free, int length) {
    for (int have = 1, more; have < length; have += more) {
        more = std::min(have, length - have);
        free &= free >> size_t(more);
    }
    return free;
}

// Finds a free rectangle; all sizes are in cells. The rows of each place are checked from the far end, so
// that the search can continue directly behind a row without space.
PageSpot PageRoom::_find(const Page& page, int columns, int rows, bool from_below) {
    for (int first = 0, blocked; first + rows <= CELLS; first = blocked + 1) {
        Row free = Row().set(), starts;
        for (blocked = first + rows - 1; blocked >= first; blocked--) {
            free &= ~page[size_t(from_below ? CELLS - 1 - blocked : blocked)];
            starts = runs(free, columns);
            if (starts.none())
                break;
        }
        if (blocked < first)
            return {0, int(starts._Find_first()), from_below ? CELLS - first - rows : first};
    }
    return {};
}

PageSpot PageRoom::take(int width, int height) {
    bool large = width * height >= LARGE;
    for (int i = 0; i < pages(); i++) {
        int page = large ? pages() - 1 - i : i;
        PageSpot spot = _find(_pages[size_t(page)], (width + CELL - 1) / CELL, (height + CELL - 1) / CELL, large);
        if (spot.page < 0)
            continue;
        spot = {page, spot.x * CELL, spot.y * CELL};
        _set(spot, width, height, true);
        return spot;
    }
    return {};
}

void PageRoom::give_back(PageSpot spot, int width, int height) { _set(spot, width, height, false); }

void PageRoom::_set(PageSpot spot, int width, int height, bool taken) {
    Row columns = Row().set() >> size_t(CELLS - (width + CELL - 1) / CELL) << size_t(spot.x / CELL);
    for (int y = spot.y; y < spot.y + height; y += CELL) {
        Row& row = _pages[size_t(spot.page)][size_t(y / CELL)];
        row = taken ? row | columns : row & ~columns;
    }
}
