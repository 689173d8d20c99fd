#include "engine/canvas/shelves.h"

#include <algorithm>

PageSpot Shelves::_put(int page, Shelf& shelf, int width) {
    auto gap = std::find_if(shelf.gaps.begin(), shelf.gaps.end(), [&](const Gap& gap) { return gap.width >= width; });
    PageSpot spot{page, gap->x, shelf.y};
    gap->x += width;
    gap->width -= width;
    if (!gap->width)
        shelf.gaps.erase(gap);
    return spot;
}

PageSpot Shelves::take(int width, int height) {
    struct {
        int page = -1;
        size_t shelf = 0;
        int waste = 0;                              // px of its height
    } fitting, fresh, any;
    auto better = [](auto& best, int page, size_t shelf, int waste) {
        if (best.page < 0 || waste < best.waste)
            best = {page, shelf, waste};
    };
    for (int i = 0; i < pages(); i++)
        for (size_t k = 0; k < _pages[size_t(i)].size(); k++) {
            const Shelf& shelf = _pages[size_t(i)][k];
            int waste = shelf.height - height;
            if (waste < 0)
                continue;
            if (!shelf.used)
                better(fresh, i, k, waste);
            else if (std::any_of(shelf.gaps.begin(), shelf.gaps.end(), [&](const Gap& gap) { return gap.width >= width; }))
                better(waste <= height / 4 + 4 ? fitting : any, i, k, waste);
        }
    if (fitting.page < 0 && fresh.page >= 0) {
        Page& page = _pages[size_t(fresh.page)];
        Shelf& shelf = page[fresh.shelf];
        int tall = std::min((height + 3) / 4 * 4, shelf.height), left = shelf.height - tall;
        shelf = {shelf.y, tall, {{0, _size}}, true};
        if (left)
            page.insert(page.begin() + long(fresh.shelf) + 1, {shelf.y + tall, left, {}});
        return _put(fresh.page, page[fresh.shelf], width);
    }
    auto& best = fitting.page >= 0 ? fitting : any;
    return best.page < 0 ? PageSpot() : _put(best.page, _pages[size_t(best.page)][best.shelf], width);
}

void Shelves::give_back(PageSpot spot, int width) {
    Page& page = _pages[size_t(spot.page)];
    auto shelf = std::find_if(page.begin(), page.end(), [&](const Shelf& shelf) { return shelf.y == spot.y; });
    auto& gaps = shelf->gaps;
    auto next = std::find_if(gaps.begin(), gaps.end(), [&](const Gap& gap) { return gap.x > spot.x; });
    auto gap = gaps.insert(next, {spot.x, width});
    if (auto after = gap + 1; after != gaps.end() && after->x == gap->x + gap->width) {
        gap->width += after->width;
        gaps.erase(after);
    }
    if (gap != gaps.begin() && (gap - 1)->x + (gap - 1)->width == gap->x) {
        (gap - 1)->width += gap->width;
        gap = gaps.erase(gap) - 1;
    }
    if (gap->width < _size)
        return;
    *shelf = {shelf->y, shelf->height, {}};         // empty: one with its empty neighbours
    if (auto below = shelf + 1; below != page.end() && !below->used) {
        shelf->height += below->height;
        page.erase(below);
    }
    if (shelf != page.begin() && !(shelf - 1)->used) {
        (shelf - 1)->height += shelf->height;
        page.erase(shelf);
    }
}
