#pragma once
#include "engine/canvas/node2d.h"

// The dark of the hall: it covers the floor but for the light of the braziers and a little around
// the hero, and lies below all bodies. While the tide runs it rolls inward, ring after ring.
class HallDarkness : public Node2D {
public:
    static constexpr int MOST = 8;          // braziers
    static constexpr double SQUASH = 0.75;  // height of a light against its width
    static constexpr double HERO_R = 41.6;  // px
    static constexpr double BEYOND = 200;   // px: what a wide screen sees of the dark outside
    static constexpr Color DARK{0.02, 0.01, 0.04, 0.9};
    static constexpr Color TIDE{0.24, 0.03, 0.4};      // of its rings; the hall's night leaves little of it

    struct Light {
        Vec2 at;
        double radius = 96;                 // px; below 1 it is out
        double glow = 1;
    };
    Vec2 size;                              // px, of the hall
    std::vector<Light> lights;
    Vec2 hero;
    double tide = 0;                        // 0 to 1

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override { canvas.rect(Rect({}, size).grow(BEYOND), WHITE); }

private:
    void _frame(double delta) override;
    void _show();
    double _clock = 0;
};
