#pragma once
#include "game/world/lands/land_part.h"

// Banks of fog that lie on the ground of a land and drift, under everybody who walks there. The region names
// their colour.
class Fog : public LandPart {
public:
    void build(Level& level) override;
    void run(double delta) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double STEP = 0.1;             // s
    static constexpr double APART = 74;             // px from bank to bank, downward
    Texture _bank;
    Color _color;
    double _clock = 0, _since = 0;                  // s
};
