#pragma once
#include "game/fx/fx.h"

// Many copies of one strip, each at its own place and with its own start.
class FxScatter : public Fx {
public:
    struct Item {
        Vec2 at;
        double wait;                    // s after the scatter's own start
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
