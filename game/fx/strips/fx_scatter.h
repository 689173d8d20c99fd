#pragma once
#include "game/fx/fx.h"

// Many copies of one sprite strip, each with its own position and start time.
class FxScatter : public Fx {
public:
    struct Item {
        Vec2 at;
        double wait;  // s after the start of the whole effect
        Vec2 scale;
        double angle;
    };
    Texture texture;
    std::vector<Item> items;

    void add(Vec2 at, double wait = 0, bool flip = false, double angle = 0, bool flip_v = false);

protected:
    void _ready() override;
    void _step(double delta) override;
    void _draw(Canvas& canvas) override;

private:
    double _last_wait = 0;
};
