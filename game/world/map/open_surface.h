#pragma once
#include "engine/canvas/material.h"
#include "engine/values/geometry.h"
#include "engine/values/value.h"

#include <unordered_set>

class MapGrid;

// Materials (shaders) for the surface around the walkable ground of a map: water, lava, the abyss below a cliff, or
// rock. Its colour can depend on the distance to the nearest ground.
namespace open_surface {

Material::Shared water();  // water that looks equally deep everywhere, for tides and pools
// Damp ground with puddles on the cells `wet`, which the tide floods, and half a cell around them.
Material::Shared damp(const MapGrid& grid, const std::unordered_set<Cell>& wet);
Material::Shared rock(const MapGrid& grid, int margin);  // rock around the rooms of an indoor map
// The surface that the description of a tile set asks for. It looks equally deep everywhere.
Material::Shared of(const Dict& meta);
// The same, but for a map, where it gets deeper with the distance from the ground. `margin`: cells drawn around the
// map.
Material::Shared of(const Dict& meta, const MapGrid& grid, int margin);

}  // namespace open_surface
