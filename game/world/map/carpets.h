#pragma once
#include <cstdint>
#include <vector>

class MapGrid;

// Returns for each cell whether it has a carpet (or an inlaid floor, depending on the tile set). Carpets are
// rectangles. They lie on the second kind of floor (`MapGrid::GROUND_B`): a patch of it that is large enough gets the
// largest rectangles that fit, with bare floor between them. Carpets can also lie under rubble. Outdoor maps have none.
std::vector<uint8_t> carpets_on(const MapGrid& grid);
