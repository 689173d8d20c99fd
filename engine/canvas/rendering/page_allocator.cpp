#include "engine/canvas/rendering/page_allocator.h"

#include <algorithm>

// Returns a row with a bit set wherever `length` free cells begin.
template <class Row>
static Row starts_of_space(Row free, int length) {
    for (int have = 1, more; have < length; have += more) {
        more = std::min(have, length - have);
        free &= free >> size_t(more);
    }
    return free;
}

// Finds a free rectangle; all sizes are in cells. At each position, the rows are checked from the far end: if one has
// no space, the search goes on directly behind it.
PagePlace PageAllocator::_find(const Page& page, int columns, int rows, bool from_below) {
    for (int first = 0, blocked; first + rows <= CELLS; first = blocked + 1) {
        Row free = Row().set(), starts;
        for (blocked = first + rows - 1; blocked >= first; blocked--) {
            free &= ~page[size_t(from_below ? CELLS - 1 - blocked : blocked)];
            starts = starts_of_space(free, columns);
            if (starts.none())
                break;
        }
        if (blocked < first)
            return {0, int(starts._Find_first()), from_below ? CELLS - first - rows : first};
    }
    return {};
}

PagePlace PageAllocator::take(int width, int height) {
    bool large = width * height >= LARGE;
    for (int i = 0; i < pages(); i++) {
        int page = large ? pages() - 1 - i : i;
        PagePlace cell = _find(_pages[size_t(page)], (width + CELL - 1) / CELL, (height + CELL - 1) / CELL, large);
        if (cell.page < 0)
            continue;
        PagePlace place{page, cell.x * CELL, cell.y * CELL};
        _mark(place, width, height, true);
        return place;
    }
    return {};
}

void PageAllocator::release(PagePlace place, int width, int height) { _mark(place, width, height, false); }

void PageAllocator::_mark(PagePlace place, int width, int height, bool taken) {
    Row columns = Row().set() >> size_t(CELLS - (width + CELL - 1) / CELL) << size_t(place.x / CELL);
    for (int y = place.y; y < place.y + height; y += CELL) {
        Row& row = _pages[size_t(place.page)][size_t(y / CELL)];
        row = taken ? row | columns : row & ~columns;
    }
}
