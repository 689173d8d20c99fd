#pragma once
#include "engine/canvas/node2d.h"

#include <cstdint>
#include <vector>

// What is woven into carpets: one piece as large as fits, and a corner of it in each of theirs. A long carpet gets
// several, one behind the other. The picture holds them for carpets from 2 to 6 cells wide (art/pictures/tiles/weaves.cpp).
class CarpetWeave : public Node2D {
public:
    Texture design;
    void lay(const std::vector<uint8_t>& carpets, Cell size);       // for each cell of a map of that size, whether it has one

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Carpet { Cell at, size; };
    std::vector<Carpet> _carpets;
};
