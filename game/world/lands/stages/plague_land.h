#pragma once
#include "game/world/lands/land_part.h"

class ColorBox;

// The land before the locked gate: its pools bubble, and when all of the plague is let out the air is green.
class PlagueLand : public SolePart<PlagueLand> {
public:
    void haze(double level) { _wanted = std::clamp(level, 0.0, 1.0); }

    void build(Level& level) override;
    void live(double delta, Player* hero) override;

protected:
    void _enter() override;
    void _exit() override;

private:
    void _frame(double delta) override;
    std::vector<Vec2> _water;
    Ref<ColorBox> _air;                                    // over the whole screen, under the controls
    double _level = 0, _wanted = 0;
    double _bubble = 0, _mist = 0;                         // s
};
