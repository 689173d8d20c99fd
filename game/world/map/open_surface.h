#pragma once
#include "engine/canvas/material.h"
#include "engine/values/geometry.h"
#include "engine/values/value.h"

#include <unordered_set>

class MapGrid;

// What moves where the ground ends: water, lava, or the depth below a cliff. Tiles paint its edge; from
// there it goes by how far the next ground is.
namespace open_surface {

Material::Shared water();                               // without a shore: the tides, pools
Material::Shared damp(const MapGrid& grid, const std::unordered_set<Cell>& wet);       // where the tide has been, and half a cell round it
Material::Shared rock(const MapGrid& grid, int margin);         // what halls were dug into: it doesn't move
Material::Shared of(const Dict& meta);                  // what a tile set asks for, without a shore
Material::Shared of(const Dict& meta, const MapGrid& grid, int margin);     // around that map; `margin` in cells

}  // namespace open_surface
