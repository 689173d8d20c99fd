#pragma once

// A field of the ground, by which everything is measured: maps, reach, speed.
inline constexpr double TILE_PX = 32;
