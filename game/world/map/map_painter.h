#pragma once
#include "engine/bodies/body.h"
#include "engine/canvas/tile_layer.h"
#include "engine/values/random.h"
#include "engine/values/value.h"


class CarpetWeave;
class MapGrid;

// Draws a map from its grid: ground, walls with their fronts and shadows, moving water, decoration and props.
// It also creates the walls with which bodies collide. To tint everything, set `modulate` before calling
// `paint`.
class MapPainter : public Node2D {
public:
    // `standing`: parent of objects that stand on the ground (`Level::actors`); `glows`: parent of their
    // glows (`Level::glows`).
    void paint(MapGrid* grid, Node2D* standing, Node2D* glows);
    void dim_water();  // darkens the water, after a sluice was opened
    void ebb();        // lowers the sea at the shores, after the story has made it fall
    // Call it after `grid->put`. After `grid->block` and `unblock`, the collision walls change automatically.
    void rebuild_walls();

    Ref<MapGrid> grid;
    Dict meta;  // the tile set's description
    Color void_color = BLACK;
    bool draw_void = true;
    TileLayer *ground = nullptr, *top = nullptr, *face = nullptr, *shadow = nullptr;
    Ref<TileLayer> low;  // tiles of low obstacles and shallow water, drawn among the actors
    Node2D* decals = nullptr;
    Walls* body = nullptr;  // collision walls, on `Actor::LAYER_WORLD`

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

    CarpetWeave* _weave = nullptr;  // patterns of the carpets, if the tile set has any
    // Rock around halls and cellars; tops of walls that stand free in them.
    TileLayer *_rock = nullptr, *_blocks = nullptr;
    // Water of shallow pools; `low` has a transparent layer of it that covers the feet of bodies.
    TileLayer* _pools = nullptr;
    TileLayer* _heights = nullptr;  // inner parts of roofs and mountains, cut from one large picture
    // For each cell: 1 if snow rises here in a slope instead of a cliff; empty: no slopes.
    std::vector<uint8_t> _slope;
    Random _random{0};
    int _margin = 1;  // cells painted around the map
};
