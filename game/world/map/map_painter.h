#pragma once
#include "engine/bodies/body.h"
#include "engine/canvas/tile_layer.h"
#include "engine/values/random.h"
#include "engine/values/value.h"


class CarpetWeave;
class MapGrid;

// Turns a grid into land: ground, walls with their faces and shadows, water that moves, what lies
// and stands about, and the walls that bodies run into. Painted once; its `modulate`, set before,
// tints the land.
class MapPainter : public Node2D {
public:
    // `standing` is the y-sorted layer of the actors, `glows` lies above the darkness.
    void paint(MapGrid* grid, Node2D* standing, Node2D* glows);
    void dim_water();                                // a sluice was opened
    void ebb();                                      // the sea has gone down
    void rebuild_walls();                            // after many cells changed at once; single ones follow by themselves

    Ref<MapGrid> grid;
    Dict meta;                                       // the tile set's description
    Color void_color = BLACK;
    bool draw_void = true;
    TileLayer *ground = nullptr, *top = nullptr, *face = nullptr, *shadow = nullptr;
    Ref<TileLayer> low;                              // stands among the actors
    Node2D* decals = nullptr;
    Walls* body = nullptr;                           // on Actor::LAYER_WORLD

protected:
    void _draw(Canvas& canvas) override;

private:
    bool _is_top(Cell c) const;
    bool _is_covered(Cell c) const;
    int _face_of(Cell c) const;
    TileLayer* _layer(Vec2 at);
    void _add_layers(Node2D* standing);
    void _find_slopes();
    void _darken_heights();
    void _paint_ground();
    void _paint_decals();
    int _wall_corners(Cell at) const;
    Cell _shore(Cell at, int mask) const;
    void _paint_walls();
    void _paint_rock();
    void _paint_low();
    int _ground_tile();

    CarpetWeave* _weave = nullptr;                   // in the carpets, where the land has a design for them
    TileLayer *_rock = nullptr, *_blocks = nullptr;  // what halls and cellars were dug into; the tops of walls that stand free in them
    TileLayer* _pools = nullptr;                     // the water itself: a veil of it lies in `low`, over feet
    TileLayer* _heights = nullptr;                   // roofs and mountains away from their edge: one large picture
    std::vector<uint8_t> _slope;                     // by cell: here the snow goes up without a cliff; empty: nowhere
    Random _random{0};
    int _margin = 1;                                 // cells painted around the map
};
