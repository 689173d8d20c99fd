#pragma once

// px, side of a ground tile. Many ranges and speeds in the tables are in tiles.
inline constexpr double TILE_PX = 32;
