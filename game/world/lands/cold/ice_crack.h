#pragma once
#include "engine/canvas/node2d.h"

// A crack in the ice, from which cold air rises. `IceLake` chills the hero while he stands on the crack.
class IceCrack : public Node2D {
public:
    IceCrack();
    bool covers(Vec2 point) const;

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Puff {
        double x, phase, speed;  // px from the crack's middle; 0 to 1; factor
    };
    void _frame(double delta) override;
    Texture _picture;
    std::vector<Puff> _puffs;
    double _clock = 0;
};
