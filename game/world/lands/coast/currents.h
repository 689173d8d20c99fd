#pragma once
#include "game/ground/map_grid.h"
#include "game/world/lands/ground_part.h"

// Places currents in some blocks of the seabed city. A current carries along the bodies in it.
class Currents : public SolePart<Currents, GroundPart> {
public:
    Vec2 at(Vec2 point) const;  // px/s; zero where there is no current
    Vec2 flow(Vec2 point) const override { return at(point); }

    void build(Level& level) override;

private:
    static constexpr double SPEED = 55;  // px/s
    void _lay(const MapGrid& grid, Cell block, Cell dir);
    void _paint();
    std::unordered_map<Cell, Vec2> _flow;
};
