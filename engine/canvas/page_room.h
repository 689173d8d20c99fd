#pragma once
#include <bitset>
#include <vector>

struct PageSpot {
    int page = -1;                  // -1: none
    int x = 0, y = 0;               // px
};

// Finds pictures a place on square pages. Small ones gather at the top of the first page, large ones at the foot of
// the last: those of a land, which come and go with it, leave room in one piece.
class PageRoom {
public:
    static constexpr int SIZE = 1024;               // px of a page
    static constexpr int LARGE = 96 * 96;           // px of a picture

    PageSpot take(int width, int height);           // no page: all are full
    void give_back(PageSpot spot, int width, int height);
    void add_page() { _pages.emplace_back(CELLS); }
    int pages() const { return int(_pages.size()); }

private:
    static constexpr int CELL = 4, CELLS = SIZE / CELL;
    using Row = std::bitset<CELLS>;                 // of cells that are taken
    using Page = std::vector<Row>;
    static PageSpot _find(const Page& page, int columns, int rows, bool from_below);
    void _set(PageSpot spot, int width, int height, bool taken);

    std::vector<Page> _pages;
};
