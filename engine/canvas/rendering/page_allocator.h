#pragma once
#include <bitset>
#include <vector>

// Where an image is on the pages.
struct PagePlace {
    int page = -1;     // number of the page; -1: on no page
    int x = 0, y = 0;  // px
};

// Finds free space for images on square pages. Small images fill the pages from the top of the first page, large ones
// from the bottom of the last. Many large images belong to a single level of the game and are released together some
// time after the player has left it, so this keeps large areas free.
class PageAllocator {
public:
    static constexpr int SIZE = 1024;      // px, width and height of a page
    static constexpr int LARGE = 96 * 96;  // px of area; images of at least this size count as large

    PagePlace take(int width, int height);  // its page is -1 if no page has enough space
    void release(PagePlace place, int width, int height);
    void add_page() { _pages.emplace_back(CELLS); }
    int pages() const { return int(_pages.size()); }

private:
    // Space is taken in cells of 4 x 4 px.
    static constexpr int CELL = 4, CELLS = SIZE / CELL;
    using Row = std::bitset<CELLS>;  // a bit for each cell, set if the cell is taken
    using Page = std::vector<Row>;
    static PagePlace _find(const Page& page, int columns, int rows, bool from_below);
    void _mark(PagePlace place, int width, int height, bool taken);

    std::vector<Page> _pages;
};
