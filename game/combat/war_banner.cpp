#include "game/combat/war_banner.h"

#include "game/fx/fx_art.h"

void WarBanner::_ready() {
    _banner = Texture::load("assets/fx/war_banner.png");
    FxArt::ring(global_position(), "fire", radius);
}

void WarBanner::_frame(double delta) {
    _age += delta;
    left -= delta;
    if (left <= 0)
        return queue_free();
    queue_redraw();
}

void WarBanner::_draw(Canvas& canvas) {
    double seen = std::clamp(left / 0.6, 0.0, 1.0), step = TAU / 28;
    for (int i = 0; i < 28; i += 2)
        canvas.arc({}, radius, step * i + 0.3 * _age, step * (i + 1) + 0.3 * _age, 4, GOLD.with_alpha(0.55 * seen));
    if (!_banner)
        return;
    double w = _banner.width() / 2, h = _banner.height();
    canvas.region(_banner, {-w / 2, -h, w, h}, {int(4 * _age) % 2 * w, 0, w, h}, {1, 1, 1, seen});
}
