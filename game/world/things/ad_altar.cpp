#include "game/world/things/ad_altar.h"

#include "game/core/gg.h"
#include "game/fx/fx_lib.h"
#include "game/ground/light_source.h"
#include "game/world/things/ground_ring.h"

AdAltar::AdAltar() { LightSource::attach(this, RED, 80, 0.8, 0.15, {0, -30}); }

void AdAltar::bless() {
    _flash = 0.8;
    FxLib::glow(position() - Vec2(0, 30), 34, {1.0, 0.45, 0.3});
    FxLib::sparks(position() - Vec2(0, 24), {0, -1}, 18);
}

void AdAltar::_frame(double delta) {
    _flash = std::max(0.0, _flash - delta);
    if (_clock.step() > 0 || _flash > 0)
        queue_redraw();
}

void AdAltar::_draw(Canvas& canvas) {
    static const GroundRing RING{.radius = 17,
                                 .color = RED,
                                 .inner_color = {0.6, 0.08, 0.06, 0.3},
                                 .spark_color = {1.0, 0.35, 0.25},
                                 .inner_radius = 12,
                                 .glow = 0.35,
                                 .spark_rate = 0.5,
                                 .sway_speed = 1.7,
                                 .spark_start = 10,
                                 .spark_rise = 34};
    bool open = Gg::left_today("altar") != 0;
    if (open || _flash > 0)
        RING.draw_rings(canvas, 0.5 + 0.5 * std::sin(2.4 * SlowClock::now()) + _flash);
    Texture image = Texture::load("assets/tiles/shared/prop_shrine.png");
    canvas.texture(image, {-W / 2, -H});
    if (open)
        RING.draw_sparks(canvas, SlowClock::now());
}
