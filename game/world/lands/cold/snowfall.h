#pragma once
#include "engine/canvas/node2d.h"

// Draws the weather over the whole screen: snow or rain, frost on the edges, and arrows that show the
// direction of the next storm. Its owner must call `drift` each tick.
class Snowfall : public Node2D {
public:
    enum Wind : uint8_t { CALM, RISING, STORM };
    Snowfall();

    double cold = 0;  // how much frost covers the edges of the screen, 0 to 1
    Wind wind = CALM;
    Vec2 toward{1, 0};  // direction of the wind
    double rising = 0;  // strength of the wind in the state RISING, 0 to 1
    bool rain = false;
    Rect roof;  // px: area of the level in which neither snow nor rain falls
    void drift(double delta);

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr int FLAKES = 140;
    struct Flake {
        double x, y;  // position as a share of the screen's size, 0 to 1
        double near;  // factor on speed and size, 0.6 to 1.4
    };
    void _frame(double delta) override { queue_redraw(); }  // because the camera moves
    Vec2 _velocity() const;                                 // px/s
    void _draw_flakes(Canvas& canvas) const;
    void _draw_splashes(Canvas& canvas) const;
    void _draw_frost(Canvas& canvas) const;
    void _draw_arrows(Canvas& canvas) const;
    std::vector<Flake> _flakes;
    Texture _frost;  // image of the frost on the screen's upper edge
    // Upper left corner and size of the visible part of the level, in px.
    Vec2 _corner, _screen{640, 360};
    double _clock = 0;
};
