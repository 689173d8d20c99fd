#pragma once
#include "game/ground/map_grid.h"
#include "game/world/lands/land_part.h"

class Cabin;

// Places cabins that are built from the ribs of ships. They stand beside fords, and the tide doesn't flood their
// inside. Every second cabin holds a chest; in the others, monsters wait for the hero.
class Cabins : public SolePart<Cabins> {
public:
    struct Plan {
        std::vector<Cell> walls, inside;
        Cell door, lamp;
        bool ambush = false;
    };
    const std::vector<Plan>& plans() const { return _plans; }
    // Returns the cells inside the cabins and at their doors, which the tide doesn't flood.
    std::unordered_set<Cell> dry_cells() const;

    void shape(MapGrid& grid) override;
    void furnish(Level& level) override;

private:
    static constexpr int SIZE = 4;  // cells: length of each side
    bool _plan(MapGrid& grid, const MapLink& link, bool ambush);
    void _on_opened(Cabin* cabin);
    std::vector<Plan> _plans;
    Ref<Level> _level;
};
