#pragma once
#include "game/ground/map_grid.h"
#include "game/world/lands/coast/drown.h"
#include "game/world/lands/ground_part.h"

class TileLayer;

// The tide of the salt works: again and again a wave sweeps over the whole map, from its lower edge to its upper one.
// Only the stacks of salt stay dry. Almost everywhere, the next stack is a few steps away.
class TideFront : public SolePart<TideFront, GroundPart> {
public:
    // s: shortest time from wave to wave; length of the warning; extra dry time at the beginning.
    static constexpr double LEAST_PERIOD = 20, WARN = 3, FIRST_DRY = 8;
    static constexpr double SPEED = 6, BAND = 4;  // rows per second; rows that the wave covers

    bool drowns(Cell cell) const;
    double until_hits(int row) const;                            // s until the wave reaches that row
    const std::vector<Cell>& stacks() const { return _stacks; }  // upper left cell of each stack of salt

    void shape(MapGrid& grid) override;
    void build(Level& level) override;
    void run(double delta) override;
    void live(double delta, Player* hero) override;
    StatusLine line() const override;
    double revive_wait(Vec2 at) const override;
    bool deadly(Vec2 at) const override;
    bool snowy() const override { return true; }  // white salt looks like snow

protected:
    void _enter() override;

private:
    enum Phase : uint8_t { DRY, WARNING, SWEEPING };
    static constexpr int REACH = 5;  // cells: ground within this distance of a stack needs no other stack

    // --- tide_front_stacks.cpp: placing the stacks

    struct StackPlan;
    bool _add_stack(StackPlan& plan, const MapGrid& grid, Cell at, bool anywhere);

    // --- the wave

    double _edge() const { return _rows - (_clock - _start) * SPEED; }  // row of cells that the wave has reached
    bool _under(int row) const { return row + 1 > _edge() && row < _edge() + BAND; }
    Phase _phase_now() const;
    void _announce();
    void _draw_water();

    Foothold _foothold;
    std::vector<Cell> _stacks;
    std::unordered_set<Cell> _safe, _ground;
    int _rows = 0, _columns = 0;
    double _period = LEAST_PERIOD;  // s from wave to wave
    double _start = 0;              // value of `_clock` at which a wave starts
    double _clock = -FIRST_DRY;     // s since this period began; negative before the first one
    Phase _phase = DRY;
    TileLayer *_deep = nullptr, *_foam = nullptr;
    int _from = 0, _to = 0;  // range of rows, in half cells, that is drawn as water
};
