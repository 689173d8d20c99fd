#pragma once
#include "game/world/lands/land_part.h"

class ColorBox;

// The arena of `PlagueMage`, in front of the locked gate. Its pools bubble. When the boss releases the plague, the air
// turns green.
class PlagueLand : public SolePart<PlagueLand> {
public:
    void haze(double level) { _wanted = std::clamp(level, 0.0, 1.0); }  // sets how green the air becomes

    void build(Level& level) override;
    void live(double delta, Player* hero) override;

protected:
    void _enter() override;
    void _exit() override;

private:
    void _frame(double delta) override;
    std::vector<Vec2> _water;
    Ref<ColorBox> _air;  // green tint over the whole screen, drawn below the controls
    double _level = 0, _wanted = 0;
    double _bubble = 0, _mist = 0;  // s until the next bubble; s until the next mist
};
