#pragma once
#include "engine/canvas/node2d.h"
#include "game/world/lands/ship/curse_map.h"

class MapPainter;
class TileLayer;
class Walls;

// Draws a hand-drawn map (`CurseMap`): every zone in its own tile set, and the sea, which lies over the
// ground and over empty cells.
class CurseGround : public Node2D {
public:
    explicit CurseGround(std::shared_ptr<CurseMap> map) : map(std::move(map)) {}

    // Paints all zones. Objects in the zones become children of `standing` and `glows`, and the cells that
    // they block are also blocked in the map's grid.
    void paint(Node2D* standing, Node2D* glows);
    // `flood` puts cells under water, `drain` dries them. If `deep` is true, the flooded cells can't be walked on.
    void flood(const std::vector<Cell>& cells, bool deep = true);
    void drain(const std::vector<Cell>& cells);
    void draw_sea(const std::vector<Cell>& changed);  // after cells were added to or removed from the map's sea

    std::shared_ptr<CurseMap> map;
    std::vector<MapPainter*> painters;  // one for each zone
    Walls* walls = nullptr;             // collision walls of the whole map; they change with its grid

protected:
    void _draw(Canvas& canvas) override;

private:
    void _paint_zone(int zone, Node2D* standing, Node2D* glows);
    void _settle(Node2D* painted, Node2D* layer, Vec2 corner);
    void _draw_sea_cell(int zone, Cell cell);

    std::vector<std::shared_ptr<MapGrid>> _grids;  // one per zone; cell {0, 0} is the zone's upper left corner
    std::vector<TileLayer*> _seas;                 // tiles of the sea, one layer per zone; null for zones without sea
};
