#pragma once
#include "engine/canvas/node2d.h"
#include "game/world/lands/ship/curse_map.h"

class MapPainter;
class TileLayer;
class Walls;

// What one sees of a curse map: every zone in its own tile set, and the sea that lies over ground and
// void alike.
class CurseGround : public Node2D {
public:
    explicit CurseGround(std::shared_ptr<CurseMap> map) : map(std::move(map)) {}

    // What stands in a zone joins the level's layers; what it blocks is blocked in the map's grid too.
    void paint(Node2D* standing, Node2D* glows);
    // The sea comes over cells and leaves them. Deep: nobody walks there.
    void flood(const std::vector<Cell>& cells, bool deep = true);
    void drain(const std::vector<Cell>& cells);
    void draw_sea(const std::vector<Cell>& changed);      // after cells joined or left the map's sea

    std::shared_ptr<CurseMap> map;
    std::vector<MapPainter*> painters;                    // one for each zone
    Walls* walls = nullptr;                               // of the whole map; they follow its grid

protected:
    void _draw(Canvas& canvas) override;

private:
    void _paint_zone(int zone, Node2D* standing, Node2D* glows);
    void _settle(Node2D* painted, Node2D* layer, Vec2 corner);
    void _draw_sea_cell(int zone, Cell cell);

    std::vector<std::shared_ptr<MapGrid>> _grids;         // of the zones, each from its own corner
    std::vector<TileLayer*> _seas;                        // none where there never was any
};
