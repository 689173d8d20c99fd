#pragma once

// px, the size of a ground tile. Maps, ranges and speeds are measured in tiles.
inline constexpr double TILE_PX = 32;
