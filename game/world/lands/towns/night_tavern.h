#pragma once
#include "game/world/lands/land_part.h"

class Sprite;

// The night tavern's bonfire and what surrounds it: flame, sparks and smoke, mist along the walls, fireflies, and the
// blankets on which people sit.
class NightTavern : public LandPart {
public:
    void build(Level& level) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr int FLIES = 16, FRAMES = 4;
    struct Fly {
        Vec2 at, velocity;         // px, px/s
        double phase, rate, turn;  // rad, rad/s, s until the fly turns
    };
    void _frame(double delta) override;
    void _lay_round_fire(const Level& level);
    void _burn(double delta);
    void _fly(Fly& fly, double delta);

    Ref<Level> _level;
    Vec2 _fire = NOWHERE;
    Sprite* _flame = nullptr;
    std::vector<Vec2> _edges;  // px: middles of the walkable cells near walls
    std::vector<Fly> _flies;
    Random _random;
    // s since the level was built; s until the next image of the flame, ember, smoke and mist.
    double _clock = 0, _next_flame = 0, _next_ember = 0, _next_smoke = 0, _next_mist = 0;
};
