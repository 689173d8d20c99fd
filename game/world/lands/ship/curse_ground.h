#pragma once
#include "engine/canvas/node2d.h"
#include "game/world/lands/ship/curse_map.h"

class MapPainter;
class TileLayer;
class Walls;

// Paints a `CurseMap`: each zone with its own tile set, and the sea. The sea can rise over the ground and fall again.
class CurseGround : public Node2D {
public:
    explicit CurseGround(std::shared_ptr<CurseMap> map) : map(std::move(map)) {}

    // Paints all zones. Their props become children of `standing`, and the glows of these props children of `glows`.
    void paint(Node2D* standing, Node2D* glows);
    // `flood` puts cells under water, `drain` removes the water. If `deep` is true, flooded cells can't be walked on.
    void flood(const std::vector<Cell>& cells, bool deep = true);
    void drain(const std::vector<Cell>& cells);
    void draw_sea(const std::vector<Cell>& changed);  // call it after a change of `extra_water` in the map's grid

    std::shared_ptr<CurseMap> map;
    std::vector<MapPainter*> painters;  // one for each zone
    Walls* walls = nullptr;             // collision walls of the whole map; updated when a cell is blocked or unblocked

protected:
    void _draw(Canvas& canvas) override;

private:
    void _paint_zone(int zone, Node2D* standing, Node2D* glows);
    void _settle(Node2D* painted, Node2D* layer, Vec2 corner);
    void _draw_sea_cell(int zone, Cell cell);

    std::vector<std::shared_ptr<MapGrid>> _grids;  // one per zone, with cell {0, 0} at the zone's upper left corner
    std::vector<TileLayer*> _seas;  // tiles of the sea, one layer per zone; null until the zone has water
};
