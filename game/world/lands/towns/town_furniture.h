#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <vector>

class Level;
class MapGrid;
struct MapMarker;

// What stands in every town beside its houses: the shared chest, the altar, the dummy, the recorder,
// the reforger and the gate of echoes. They stand round the waypoint, wherever the drawn town leaves room.
class TownFurniture {
public:
    static constexpr Vec2 PORTAL_SPOT{80, 8};                  // px from the waypoint: there a town portal opens

    static const MapMarker* workplace(const MapGrid& grid, Id facility);      // none in a town without it
    static void bring_stash(MapGrid& grid);                    // to the waypoint, before the town is painted

    explicit TownFurniture(Level* town) : _level(town) {}
    void place();                                              // all the others, once the people stand there

private:
    struct Keep {                                              // ground that it stays away from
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
