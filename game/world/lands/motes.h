#pragma once
#include "game/world/lands/air_part.h"

// Small lights that hang in the air and fade in and out: spores over a drain, fireflies by a canal, frost in a cellar.
// Usually the region's record names their colour.
class Motes : public AirPart {
public:
    void build(Level& level) override;

protected:
    void _draw_over(Canvas& canvas, Rect seen) override;
    Color _color = CLEAR;  // CLEAR: the region's colour

private:
    static constexpr int COUNT = 34;
    // px: area around the middle of the view. A mote that leaves it comes back on the other side.
    static constexpr Vec2 BOX{720, 440};

    struct Mote {
        Vec2 at;
        double phase, speed;  // speed: px/s, upward
    };
    std::vector<Mote> _motes;
};
