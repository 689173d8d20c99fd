#pragma once

// px, the size of a ground tile. The tables give many ranges and speeds in tiles.
inline constexpr double TILE_PX = 32;
