#pragma once
#include "game/world/lands/land_part.h"

// Small lights that hang in the air of a land and go out and on again: spores over a drain, fireflies by a
// canal, frost in a cellar. The region names their colour.
class Motes : public LandPart {
public:
    void build(Level& level) override;
    void run(double delta) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr int COUNT = 34;
    static constexpr Vec2 BOX{720, 440};            // px; they come back on its other side
    static constexpr double STEP = 0.1;             // s

    struct Mote {
        Vec2 at;
        double phase, speed;                        // speed: px/s, upward
    };
    std::vector<Mote> _motes;
    Color _color;
    double _clock = 0, _since = 0;                  // s
};
