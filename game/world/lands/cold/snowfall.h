#pragma once
#include "engine/canvas/node2d.h"

// What one sees of the weather between oneself and the land: snow on the wind, or rain, frost that
// creeps in from the edges, and an arrow that shows whither the next storm blows. It lies on a layer
// of the screen; whoever owns it moves it.
class Snowfall : public Node2D {
public:
    enum Wind : uint8_t { CALM, RISING, STORM };
    Snowfall();

    double cold = 0;                                    // 0 to 1: how far the frost has come
    Wind wind = CALM;
    Vec2 toward{1, 0};                                  // whither it blows
    double rising = 0;                                  // 0 to 1
    bool rain = false;
    void drift(double delta);

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr int FLAKES = 140;
    struct Flake {
        double x, y;                                    // of the screen, 0 to 1
        double near;                                    // 0.6 to 1.4: how fast and how big
    };
    Vec2 _velocity() const;                             // px/s
    void _draw_flakes(Canvas& canvas, Vec2 screen) const;
    void _draw_frost(Canvas& canvas, Vec2 screen) const;
    void _draw_arrows(Canvas& canvas, Vec2 screen) const;
    std::vector<Flake> _flakes;
    Texture _frost;                                     // of the upper edge
    double _clock = 0;
};
