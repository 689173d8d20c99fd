#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <vector>

class Level;
class MapGrid;
struct MapMarker;

// Places objects and people around a town's waypoint, where its map leaves room. These are the shared stash, the altar,
// the training dummy and the reforger, and in some towns the recorder and the gate of echoes.
class TownFurniture {
public:
    static constexpr Vec2 PORTAL_SPOT{80, 8};  // px from the waypoint to the town portal

    // Marker of the object at which that facility is used, such as "stash"; null if the town has none.
    static const MapMarker* workplace(const MapGrid& grid, Id facility);
    static void bring_stash(MapGrid& grid);  // moves the stash near the waypoint; call it before the map is painted

    explicit TownFurniture(Level* town) : _level(town) {}
    void place();  // places everything else; call it after the townspeople are placed

private:
    struct Keep {  // a circle, in px, in which nothing should be placed
        Vec2 at;
        double radius;
    };
    Vec2 _spot(const std::vector<Vec2>& spots, const std::vector<Keep>& avoid) const;
    std::vector<Keep> _keeps(double start, double stash, double waypoint) const;
    void _place_echo_gate();
    void _place_person(Id npc, Vec2 at);
    void _place_altar();
    void _place_dummy();

    Level* _level;
};
