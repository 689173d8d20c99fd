#include "game/world/lands/cold/aurora.h"

#include <cmath>

void Aurora::build(Level&) { _light = Texture::load("assets/tiles/shared/aurora.png"); }

void Aurora::_draw_over(Canvas& canvas, Rect seen) {
    struct Band {
        double down, drift, breath;  // px below the middle of the view; px/s; rad/s: how fast its brightness changes
    };
    static constexpr Band BANDS[] = {{-130, 7, 0.21}, {40, -5, 0.17}};
    // When the camera moves sideways, the aurora moves on the screen by only this share, because it is far away.
    constexpr double FOLLOW = 0.6;
    canvas.set_blend(Blend::ADD);
    double wide = _light.width();
    for (const Band& band : BANDS) {
        double bright = BRIGHT * (0.65 + 0.35 * std::sin(band.breath * _clock + band.down));
        double y = seen.center().y + band.down + 14 * std::sin(0.13 * _clock + band.down);
        double first = std::fmod(seen.position.x * FOLLOW + band.drift * _clock, wide);
        for (double x = seen.position.x - (first < 0 ? first + wide : first); x < seen.end().x; x += wide)
            canvas.texture(_light, Vec2(x, y).round(), Color(WHITE, bright));
    }
}
