#pragma once
#include <bitset>
#include <vector>

struct PageSpot {
    int page = -1;     // -1: no place
    int x = 0, y = 0;  // px
};

// Finds places for images on square pages. Small ones fill the pages from the top of the first page, large
// ones from the bottom of the last. Most large images belong to a single level of the game and are released
// together when the player leaves it, which then leaves a large free area.
class PageRoom {
public:
    static constexpr int SIZE = 1024;      // px
    static constexpr int LARGE = 96 * 96;  // px of area; larger images count as large

    PageSpot take(int width, int height);  // page -1 if all are full
    void give_back(PageSpot spot, int width, int height);
    void add_page() { _pages.emplace_back(CELLS); }
    int pages() const { return int(_pages.size()); }

private:
    static constexpr int CELL = 4, CELLS = SIZE / CELL;
    using Row = std::bitset<CELLS>;  // a bit for each cell that is taken
    using Page = std::vector<Row>;
    static PageSpot _find(const Page& page, int columns, int rows, bool from_below);
    void _set(PageSpot spot, int width, int height, bool taken);

    std::vector<Page> _pages;
};
