#pragma once
#include "game/world/lands/land_part.h"

#include <unordered_set>

class Sprite;

// A calm lake that reflects the stars and the moon. Lanterns drift on it, one more for each soul that the hero has
// freed.
class MirrorLake : public LandPart {
public:
    void build(Level& level) override;

private:
    struct Lamp {
        Sprite* picture;
        Vec2 at, velocity;   // px; px/s
        double phase, turn;  // rad; s until the lamp changes its direction
    };
    void _frame(double delta) override;
    void _add_lamp(bool soul);
    void _add_glints();

    std::vector<Vec2> _water, _shore;  // px: middles of cells
    std::unordered_set<Cell> _open;
    std::vector<Lamp> _lamps;
    Random _random;
    double _clock = 0, _next_mist = 0;  // s since the lake was built; s until the next mist
};
