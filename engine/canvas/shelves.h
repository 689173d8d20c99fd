#pragma once
#include <vector>

struct PageSpot {
    int page = -1;                  // -1: none
    int x = 0, y = 0;               // px
};

// Finds pictures a place on pages of one size. They stand on shelves of about their height; what is given
// back is free for others, and a shelf that has become empty is cut anew.
class Shelves {
public:
    explicit Shelves(int size) : _size(size) {}
    PageSpot take(int width, int height);           // no page: all are full
    void give_back(PageSpot spot, int width);
    void add_page() { _pages.push_back({{0, _size, {}}}); }
    int pages() const { return int(_pages.size()); }

private:
    struct Gap {
        int x, width;
    };
    struct Shelf {
        int y, height;
        std::vector<Gap> gaps;                      // from left to right; none: it holds nothing, or no more
        bool used = false;
    };
    using Page = std::vector<Shelf>;                // from top to bottom, without a gap
    static PageSpot _put(int page, Shelf& shelf, int width);

    int _size;
    std::vector<Page> _pages;
};
