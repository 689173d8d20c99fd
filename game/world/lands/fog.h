#pragma once
#include "game/world/lands/air_part.h"

// Banks of fog that lie on the ground of a land and drift, under everybody who walks there. The region names
// their colour.
class Fog : public AirPart {
public:
    void build(Level& level) override;

protected:
    void _draw_over(Canvas& canvas, Rect seen) override;

private:
    static constexpr double APART = 74;             // px from bank to bank, downward
    Texture _bank;
    Color _color;
};
