#include "game/world/things/sealed_chest.h"

#include "game/fx/fx_lib.h"
#include "game/fx/on_body/fx_number.h"
#include "game/ground/light_source.h"
#include "game/world/things/ad_altar.h"
#include "game/world/things/ground_ring.h"

SealedChest::SealedChest() {
    LightSource::attach(this, AdAltar::RED, 60, 0.7, 0.15, {0, -12});
    add_to_group("sealed_chests");
}

void SealedChest::open() {
    FxLib::glow(position() - Vec2(0, 12), 40, {1.0, 0.5, 0.35});
    FxLib::sparks(position() - Vec2(0, 10), {0, -1}, 22);
    FxLib::dust_ring(position(), 12, 20, 60);
    queue_free();
}

void SealedChest::_frame(double delta) {
    _clock += delta;
    queue_redraw();
}

void SealedChest::_draw(Canvas& canvas) {
    static const GroundRing RING{.radius = 16,
                                 .color = AdAltar::RED,
                                 .inner_color = {0.6, 0.08, 0.06, 0.3},
                                 .spark_color = {1.0, 0.35, 0.25},
                                 .inner_radius = 11,
                                 .glow = 0.35,
                                 .spark_rate = 0.5,
                                 .sway_speed = 1.7,
                                 .spark_start = 8,
                                 .spark_rise = 26};
    RING.draw_rings(canvas, 0.5 + 0.5 * std::sin(2.4 * _clock));
    canvas.texture(Texture::load("assets/tiles/shared/prop_chest.png"), {-W / 2, -H}, Color(1.0, 0.62, 0.62));
    RING.draw_sparks(canvas, _clock);
    double seen = FxNumber::opacity_in({position() - Vec2(20, 47), {40, 12}});
    canvas.text({-30, -37}, 60, Align::CENTER, "封印宝箱", 9, Color(1.0, 0.55, 0.45, seen), 3,
                Color(0, 0, 0, 0.85 * seen));
}
