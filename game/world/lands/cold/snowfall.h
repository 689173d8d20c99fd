#pragma once
#include "engine/canvas/node2d.h"

// What one sees of the weather between oneself and the land: snow on the wind, or rain, frost that
// creeps in from the edges, and an arrow that shows whither the next storm blows. It covers what is seen
// of the world, in its pixels; whoever owns it moves it.
class Snowfall : public Node2D {
public:
    enum Wind : uint8_t { CALM, RISING, STORM };
    Snowfall();

    double cold = 0;                                    // 0 to 1: how far the frost has come
    Wind wind = CALM;
    Vec2 toward{1, 0};                                  // whither it blows
    double rising = 0;                                  // 0 to 1
    bool rain = false;
    Rect roof;                                          // of the land, px: nothing falls there
    void drift(double delta);

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr int FLAKES = 140;
    struct Flake {
        double x, y;                                    // of the screen, 0 to 1
        double near;                                    // 0.6 to 1.4: how fast and how big
    };
    void _frame(double delta) override { queue_redraw(); }          // the camera moves
    Vec2 _velocity() const;                             // px/s
    void _draw_flakes(Canvas& canvas) const;
    void _draw_splashes(Canvas& canvas) const;
    void _draw_frost(Canvas& canvas) const;
    void _draw_arrows(Canvas& canvas) const;
    std::vector<Flake> _flakes;
    Texture _frost;                                     // of the upper edge
    Vec2 _corner, _screen{640, 360};                    // of the land that is seen, px
    double _clock = 0;
};
