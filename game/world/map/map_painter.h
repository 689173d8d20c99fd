#pragma once
#include "engine/bodies/body.h"
#include "engine/canvas/tile_layer.h"
#include "engine/values/random.h"
#include "engine/values/value.h"

class CarpetWeave;
class MapGrid;

// Draws a map from its grid: ground, walls with their fronts and shadows, moving water, decoration and props. It also
// creates the walls with which bodies collide. To tint everything, set `modulate` before calling `paint`.
class MapPainter : public Node2D {
public:
    // `standing`: parent of objects that stand on the ground (`Level::actors`); `glows`: parent of their
    // glows (`Level::glows`).
    void paint(MapGrid* grid, Node2D* standing, Node2D* glows);
    void dim_water();  // darkens the water, for a region whose sluice the hero has opened
    void ebb();        // shows the sea at low tide, for the time after the tide lord's defeat
    // Updates the collision walls after `grid->put`. After `block` and `unblock` they are updated automatically.
    void rebuild_walls();

    Ref<MapGrid> grid;
    Dict meta;                 // the tile set's description
    Color void_color = BLACK;  // colour around the map
    // If true, draws `void_color` behind the map. If true when `paint` is called, also draws scenery around it
    // (`MapBeyond`).
    bool draw_void = true;
    // Tiles of the ground, of wall tops, of wall fronts, and of the shadows below the fronts.
    TileLayer *ground = nullptr, *top = nullptr, *face = nullptr, *shadow = nullptr;
    Ref<TileLayer> low;        // tiles of rubble and of shallow water, drawn among the actors
    Node2D* decals = nullptr;  // parent of marks on the ground and of flat props
    Walls* body = nullptr;     // collision walls, on `Actor::LAYER_WORLD`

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
    // `_rock`: rock around the rooms of an indoor map; `_blocks`: tops of walls that stand free in these rooms.
    TileLayer *_rock = nullptr, *_blocks = nullptr;
    // Water of shallow pools. `low` has a second, transparent layer of water, which covers the feet of bodies.
    TileLayer* _pools = nullptr;
    TileLayer* _heights = nullptr;  // inner parts of roofs and mountains, cut from one large image
    // For each cell: 1 if the edge of a mountain is drawn as a snowy slope here, not as a cliff. Empty on most maps.
    std::vector<uint8_t> _slope;
    Random _random{0};
    int _margin = 1;  // cells: width of the painted border around the map
};
