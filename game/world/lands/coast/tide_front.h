#pragma once
#include "game/ground/map_grid.h"
#include "game/world/lands/coast/drown.h"
#include "game/world/lands/ground_part.h"

class TileLayer;

// On the salt works the sea comes as one wave, that climbs the whole map from its lower edge. Only the
// stacks of salt stay dry, and there is always one within a few steps.
class TideFront : public SolePart<TideFront, GroundPart> {
public:
    static constexpr double LEAST_PERIOD = 20, WARN = 3, FIRST_DRY = 8;        // s
    static constexpr double SPEED = 6, BAND = 4;        // rows a second; rows

    bool drowns(Cell cell) const;
    double until_hits(int row) const;                   // s
    const std::vector<Cell>& stacks() const { return _stacks; }        // the upper left cell of each

    void shape(MapGrid& grid) override;
    void build(Level& level) override;
    void run(double delta) override;
    void live(double delta, Player* hero) override;
    StatusLine line() const override;
    double revive_wait(Vec2 at) const override;
    bool deadly(Vec2 at) const override;
    bool snowy() const override { return true; }        // salt is as white

protected:
    void _enter() override;

private:
    enum Phase : uint8_t { DRY, WARNING, SWEEPING };
    static constexpr int REACH = 5;                     // cells from a stack to whom it saves

    // tide_front_stacks.cpp: where they stand
    struct Heaps;
    bool _heap(Heaps& heaps, const MapGrid& grid, Cell at, bool anywhere);

    double _edge() const { return _rows - (_clock - _start) * SPEED; }         // the row that the wave has reached
    bool _under(int row) const { return row + 1 > _edge() && row < _edge() + BAND; }
    Phase _phase_now() const;
    void _announce();
    void _draw_water();

    Foothold _foothold;
    std::vector<Cell> _stacks;
    std::unordered_set<Cell> _safe, _ground;
    int _rows = 0, _columns = 0;
    double _period = LEAST_PERIOD, _start = 0, _clock = -FIRST_DRY;      // s; when the wave comes
    Phase _phase = DRY;
    TileLayer *_deep = nullptr, *_foam = nullptr;
    int _from = 0, _to = 0;                             // quarter rows that are drawn
};
