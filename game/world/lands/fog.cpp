#include "game/world/lands/fog.h"

#include "game/defs/region_defs.h"
#include "game/world/level.h"

#include <cmath>

void Fog::build(Level& level) {
    _color = Color::html(RegionDefs::get_def(level.region).text("fog"));
    _bank = Texture::load("assets/tiles/shared/fog.png");
}

// The banks drift over the land. They don't follow the camera.
void Fog::_draw_over(Canvas& canvas, Rect seen) {
    if (!_bank)
        return;
    double wide = _bank.width(), high = _bank.height();
    for (double row = std::floor((seen.position.y - high) / APART); row * APART < seen.end().y; row++) {
        double way = std::fmod(row, 2) == 0 ? 1 : -0.6, thick = 0.6 + 0.4 * std::sin(0.11 * _clock + 2.1 * row);
        double shift = std::fmod(way * 6 * _clock + 131 * row, wide),
               y = row * APART + 5 * std::sin(0.2 * _clock + row);
        for (double x = std::floor((seen.position.x - shift) / wide) * wide + shift; x < seen.end().x; x += wide)
            canvas.texture(_bank, Vec2(x, y).round(), Color(_color, thick));
    }
}
