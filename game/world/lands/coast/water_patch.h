#pragma once
#include "engine/canvas/node2d.h"
#include "game/ground/ground.h"

#include <unordered_set>
#include <vector>

class TileLayer;

// Ground that a boss floods. It blinks as a warning, is under water for `flood_time`, then drains. It also drains when
// the hero dies. The boss must check which bodies stand in the water and do the damage. Neighbouring patches that are
// flooded together are drawn with a common shore.
class WaterPatch : public GroundNode<Node2D> {
public:
    static constexpr double FOR_EVER = 1e9;  // value of `flood_time` for water that stays until `drain` is called

    explicit WaterPatch(std::vector<Cell> cells);
    const std::vector<Cell> cells;
    double flood_time = 5;  // s

    void warn(double seconds);  // starts the warning; the flood follows
    void drain();
    bool idle() const { return _phase == IDLE; }
    bool is_warning() const { return _phase == WARNING; }
    bool is_flooded() const { return _phase == FLOODED; }
    bool has_cell(Cell cell) const { return _set.contains(cell); }
    bool drowns(Cell cell) const { return is_flooded() && has_cell(cell); }
    bool deadly(Vec2 at) const override;

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    enum Phase : uint8_t { IDLE, WARNING, FLOODED };
    void _frame(double delta) override;
    void _flood();
    void _enter_phase(Phase phase);
    void _lay_water();
    std::unordered_set<Cell> _set;
    Phase _phase = IDLE;
    double _clock = 0, _warning = 1;  // s since this phase began; s that the warning lasts
    TileLayer* _water = nullptr;
};
