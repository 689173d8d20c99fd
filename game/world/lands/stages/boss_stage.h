#pragma once
#include "engine/canvas/node2d.h"
#include "game/world/lands/stages/outline.h"

#include <map>
#include <memory>
#include <string>

class MapGrid;
class TileLayer;
class Walls;

// The painted arena of a `StageBoss`: its tiles and decoration, the outlines of its floor and pits, its lights,
// and its named spots. It reads assets/tiles/<tiles>/map.json when it first enters the tree, and builds the
// level's grid from it. Moving parts of the arena are land parts (`LandPart`).
//
// The boss and these land parts reach the stage through `here()`, and read their own keys from `map`.
class BossStage : public Node2D {
public:
    explicit BossStage(const std::string& tiles);
    static BossStage* here();  // the stage of the current level; null if it has none

    const std::string tiles, folder;  // its name, such as "basin"; the folder of its images
    std::shared_ptr<MapGrid> grid;    // null if map.json can't be read
    Dict map;                         // the content of map.json
    Outline shore;                    // outline of the floor, as painted
    Rect playable;                    // px: bounds of the area where a body's middle can be
    std::map<Id, Vec2> spots;         // named positions, px

    static Vec2 pair(const Value& value);  // reads a position or a size from map.json
    Vec2 spot(Id name, Vec2 otherwise = NOWHERE) const;
    // Returns the walkable point (px) nearest to a position that is given as shares of the size of `playable`.
    Vec2 point(Vec2 share) const;
    // Returns the point (px) that a region's record gives: the spot named under `spot_key`. If there is none, it is
    // `point` of the shares under `share_key`, and if these are missing too, `point(share)`.
    Vec2 place(const Dict& region, Id spot_key, Id share_key, Vec2 share) const;
    Vec2 size_px() const;

    Texture under;                // repeated over the whole stage, below the ground
    TileLayer* ground = nullptr;  // painted tiles above `under`; null if map.json has none

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override;

private:
    // px, at least, that are painted to the left and right of the map, for wide screens.
    static constexpr double SIDE = 160;
    // px from the painted edge of the floor to the collision walls, and to the area where a body's middle can be.
    static constexpr double EDGE = 4, MARGIN = 10;

    bool _read();
    void _paint();
    void _fence();
    void _lay_grid();
    void _close_cells();
    std::vector<Outline> _pits, _rooms;  // `_rooms`: areas that are always floor, even inside a pit
};
