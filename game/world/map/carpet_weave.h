#pragma once
#include "engine/canvas/node2d.h"

#include <cstdint>
#include <vector>

// Draws patterns on carpets: the largest central pattern that fits, and an ornament in each corner. A long
// carpet is divided into several such fields. The texture has patterns for carpets from 2 to 6 cells wide;
// art/pictures/tiles/weaves.cpp paints it.
class CarpetWeave : public Node2D {
public:
    Texture design;  // the patterns
    // `carpets`: for each cell of the map, whether it has carpet.
    void lay(const std::vector<uint8_t>& carpets, Cell size);

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Carpet {
        Cell at, size;
    };
    std::vector<Carpet> _carpets;
};
