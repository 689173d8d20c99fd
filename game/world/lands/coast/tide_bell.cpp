#include "game/world/lands/coast/tide_bell.h"

#include "game/core/sfx.h"
#include "game/fx/fx_layers.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_ring.h"
#include "game/world/lands/coast/tide.h"

namespace {
PropEntry look(bool big, const char* state) {
    return {.path = std::string("assets/quest/") + (big ? "great_tide_bell" : "tide_bell") + state + ".png",
            .base = {big ? 2 : 1, 1}};
}
}  // namespace

TideBell::TideBell(bool big, int side)
    : BreakableProp("tide_bell", look(big, ""), {}),
      big(big),
      side(side),
      _used(Texture::load(look(big, "_used").path)) {
    fade = true;
}

bool TideBell::hit(Vec2 dir) {
    _shake = SHAKE_TIME;
    FxLib::dust(position() + Vec2(0, -4), 2, 6, dir * 20);
    if (ready)
        _ring(true);
    else
        Sfx::play("hit_light", -10, 0.15);
    return false;
}

void TideBell::ring_by_boss() {
    _shake = SHAKE_TIME;
    _ring(false);
}

void TideBell::rearm() {
    ready = true;
    _show(_closed);
}

void TideBell::_ring(bool by_hero) {
    ready = false;
    _show(_used);
    Sfx::play("bell_toll", big ? -2 : -6, 0.05);
    constexpr Color TONE{0.85, 0.9, 1.0};
    auto* wave = new FxRing;
    wave->r0 = 6;
    wave->r1 = (big ? 3 : 1.6) * 32;
    wave->width0 = 2;
    wave->frames = 6;
    wave->fps = 16;
    wave->echo = true;
    wave->colors = {TONE.lightened(0.5), TONE, TONE.darkened(0.3), TONE.darkened(0.6)};
    FxLayers::add_ground(wave, position());
    FxLib::glow(position() - Vec2(0, big ? 16 : 18), big ? 14 : 9, {1.0, 0.88, 0.55});
    if (by_hero && !big && Tide::current)
        Tide::current->delay(DELAY);
    rung.emit(this, by_hero);
}
