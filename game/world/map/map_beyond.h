#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/world/map/map_wood.h"

#include <functional>

class MapGrid;

// What one sees past the edge of the land and never gets to: a lost cart in its glade, an island, a way that
// leads off, and here and there a pair of eyes.
class MapBeyond : public Node2D {
public:
    static constexpr int MARGIN = 10;              // cells round the map that one may catch sight of

    // `closed` tells whether there is nothing but wood, rock, water or the dark at a cell, also off the map.
    MapBeyond(const MapGrid& grid, const Dict& meta, const std::function<bool(Cell)>& closed, Node2D* glows);

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Kind {
        Texture picture;
        bool way = false;                          // leads off to the right
        bool ringed = false;                       // stands in a hole, with land all round
        Color light = CLEAR;
        Cell size;
    };
    struct Place {
        Texture picture;
        Vec2 middle;                               // px
        bool mirrored;
    };

    void _measure(const MapGrid& grid);
    int _far(Cell c) const;                        // cells to the next ground
    bool _fits(Cell from, Cell size, int near) const;
    bool _ringed(Cell c) const;
    void _settle(const MapGrid& grid, const std::vector<Kind>& kinds, Node2D* glows);
    void _plant(const MapWood::Kind& kind, uint64_t seed);
    void _build(const Texture& houses, uint64_t seed);
    void _watch(const MapGrid& grid, Color eyes, Node2D* glows);

    std::function<bool(Cell)> _closed;             // only while it is built
    Cell _size;
    std::vector<uint8_t> _distance;
    std::vector<Place> _places;
    Random _random;
};
