#pragma once
#include "game/fx/fx.h"

// Plays a sprite strip, once or in a loop.
class FxSheet : public Fx {
public:
    Texture texture;
    Color tint;
    double angle = 0;
    bool flip_y = false, flip_x = false;
    bool reverse = false;  // plays the strip backwards

    static FxSheet* spawn(const Texture& strip, int frame_count, Vec2 pos, bool ground = false, double fps = 15,
                          bool additive = true, double delay = 0);

protected:
    void _draw(Canvas& canvas) override;
};
