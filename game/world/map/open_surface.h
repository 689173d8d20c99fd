#pragma once
#include "engine/canvas/material.h"
#include "engine/values/geometry.h"
#include "engine/values/value.h"

#include <unordered_set>

class MapGrid;

// Materials (shaders) for the surface around the ground of a map: water, lava, or the depth below a cliff.
// Tiles paint the edge itself. Beyond it the colour depends on the distance to the nearest ground.
namespace open_surface {

Material::Shared water();  // water without a shore, for tides and pools
// Damp ground on the cells `wet`, which the tide floods, and half a cell around them.
Material::Shared damp(const MapGrid& grid, const std::unordered_set<Cell>& wet);
Material::Shared rock(const MapGrid& grid, int margin);  // rock around the halls of an indoor map; it isn't animated
Material::Shared of(const Dict& meta);                   // the surface that the tile set names, without a shore
// The surface that the tile set names, with the shore of that map. `margin`: cells drawn beyond each side of
// the map.
Material::Shared of(const Dict& meta, const MapGrid& grid, int margin);

}  // namespace open_surface
