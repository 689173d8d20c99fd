#pragma once
#include "game/ground/map_grid.h"
#include "game/world/lands/land_part.h"

class Cabin;

// Huts from the ribs of ships, in the middle of what the tide floods: dry inside. In every other one
// somebody waits; the rest hold a chest.
class Cabins : public LandPart {
public:
    struct Plan {
        std::vector<Cell> walls, inside;
        Cell door, lamp;
        bool ambush = false;
    };
    const std::vector<Plan>& plans() const { return _plans; }
    std::unordered_set<Cell> dry() const;               // what no tide reaches

    void shape(MapGrid& grid) override;
    void furnish(Level& level) override;

private:
    static constexpr int SIZE = 4;                      // cells
    bool _plan(MapGrid& grid, const MapLink& link, bool ambush);
    void _on_opened(Cabin* cabin);
    std::vector<Plan> _plans;
    Ref<Level> _level;
};
