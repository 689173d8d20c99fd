#pragma once
#include "engine/canvas/node2d.h"

// Draws the darkness of `ShadowHall` below all bodies. It covers the floor, except around burning braziers, and is
// weaker in a small circle around the hero. During the dark tide (see `Brazier`), violet rings spread from the hero.
class HallDarkness : public Node2D {
public:
    static constexpr int MOST = 8;          // largest number of braziers
    static constexpr double SQUASH = 0.75;  // height of a lit area divided by its width
    static constexpr double HERO_R = 41.6;  // px: radius of the lit circle around the hero; the dark tide shrinks it
    static constexpr double BEYOND = 200;   // px of darkness around the hall, for wide screens
    static constexpr Color DARK{0.02, 0.01, 0.04, 0.9};
    static constexpr Color TIDE{0.24, 0.03, 0.4};  // colour of the rings; the hall's darkness dims it

    struct Light {
        Vec2 at;
        double radius = 96;  // px; below 1: the fire is out
        double glow = 1;
    };
    Vec2 size;  // px, of the hall
    std::vector<Light> lights;
    Vec2 hero;
    double tide = 0;  // strength of the dark tide, 0 to 1

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override { canvas.rect(Rect({}, size).grow(BEYOND), WHITE); }

private:
    void _frame(double delta) override;
    void _show();
    double _clock = 0;
};
