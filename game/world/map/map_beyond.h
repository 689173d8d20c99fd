#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/world/map/map_wood.h"

#include <functional>

class MapGrid;

// Draws scenery that the player sees beyond the walkable ground but can't reach, such as a lost cart in a glade, an
// island, a road that leads away, or a pair of eyes in the dark.
class MapBeyond : public Node2D {
public:
    static constexpr int MARGIN = 10;  // cells around the map that can be visible

    // `closed` returns true for cells that show only wood, rock, water or darkness, so that scenery can be drawn there.
    // It is also called for cells outside the map.
    MapBeyond(const MapGrid& grid, const Dict& meta, const std::function<bool(Cell)>& closed, Node2D* glows);

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Kind {
        Texture image;
        bool way = false;         // a road; in the image, it leads away from the ground to the right
        bool surrounded = false;  // must have walkable ground on all sides
        Color light = CLEAR;      // light that it gives; CLEAR: none
        Cell size;
    };
    struct Place {
        Texture image;
        Vec2 middle;  // px: where the middle of the image is
        bool mirrored;
    };

    void _measure_distances(const MapGrid& grid);
    int _far(Cell c) const;  // distance to the nearest walkable ground, in cells
    bool _fits(Cell from, Cell size, int near) const;
    bool _is_surrounded(Cell c) const;
    void _place_scenery(const MapGrid& grid, const std::vector<Kind>& kinds, Node2D* glows);
    void _add_wood(const MapWood::Kind& kind, uint64_t seed);
    void _add_roofs(const Texture& houses, uint64_t seed);
    void _add_eyes(const MapGrid& grid, Color eyes, Node2D* glows);

    std::function<bool(Cell)> _closed;  // the constructor's argument `closed`; null after construction
    Cell _size;
    std::vector<uint8_t> _distance;
    std::vector<Place> _places;
    Random _random;
};
