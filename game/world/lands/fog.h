#pragma once
#include "game/world/lands/air_part.h"

// Banks of fog that drift over the ground, below all bodies. The region's record names their colour.
class Fog : public AirPart {
public:
    void build(Level& level) override;

protected:
    void _draw_over(Canvas& canvas, Rect seen) override;

private:
    static constexpr double APART = 74;  // px between two rows of fog banks
    Texture _bank;
    Color _color;
};
