#pragma once
#include "engine/canvas/node2d.h"
#include "game/world/lands/stages/outline.h"

#include <map>
#include <memory>
#include <string>

class MapGrid;
class TileLayer;
class Walls;

// A lord's place, laid by hand: one large picture, the outline of its floor and of the pits in it, its
// lights and the spots that have names. It reads assets/tiles/<folder>/map.json the first time it enters
// a level, and makes the level's grid of it. What else moves there is a part of that land (LandPart).
//
// The lord and those parts find it with here() and read what the file says for them alone in `map`.
class BossStage : public Node2D {
public:
    explicit BossStage(const std::string& tiles);
    static BossStage* here();                              // of the level that is played; none elsewhere

    const std::string tiles, folder;                       // "basin", where its pictures stand
    std::shared_ptr<MapGrid> grid;                         // none: its file can't be read
    Dict map;                                              // the whole file
    Outline shore;                                         // of the floor, as it is painted
    Rect playable;                                         // px: bodies stay within it
    std::map<Id, Vec2> spots;

    static Vec2 pair(const Value& value);                  // a place or a size, as the file has it
    Vec2 spot(Id name, Vec2 otherwise = NOWHERE) const;
    Vec2 point(Vec2 share) const;                          // at that share of the floor's width and height, where one can stand
    Vec2 place(const Dict& region, Id spot_key, Id share_key, Vec2 share) const;      // that a region names in one way or the other
    Vec2 size_px() const;

    Texture under;                                         // repeated below everything: water, lava
    TileLayer* ground = nullptr;                           // what is painted on it; none on bare water

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr double SIDE = 160;                    // px beyond the map that a wide screen sees
    static constexpr double EDGE = 4, MARGIN = 10;         // px inside the painted edge: where bodies stop; how near their middle comes

    bool _read();
    void _paint();
    void _fence();
    void _lay_grid();
    void _close_cells();
    std::vector<Outline> _pits, _rooms;                    // rooms: floor of their own, whatever lies there
};
