#pragma once
#include "game/fx/fx.h"

// Many copies of a sprite strip, each with its own position and start time.
class FxScatter : public Fx {
public:
    struct Item {
        Vec2 at;
        double wait;  // time between the start of the whole effect and that of this copy, s
        Vec2 scale;   // -1 mirrors the copy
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
    double _last_wait = 0;  // longest `wait` of all items, s
};
