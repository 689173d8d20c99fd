#pragma once
#include <cstdint>
#include <vector>

class MapGrid;

// Where carpets and inlaid floors lie, for each cell. A carpet has four corners, whatever shape the second ground of a
// room has: each patch of it gets the largest ones that fit, with bare floor between them. They run on under rubble.
std::vector<uint8_t> carpets_on(const MapGrid& grid);
