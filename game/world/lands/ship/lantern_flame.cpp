#include "game/world/lands/ship/lantern_flame.h"

#include "engine/canvas/sprite.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/ground/light_source.h"

static constexpr Color COLD{0.45, 0.5, 0.55};  // colour of the post while the flame is out
static constexpr double FLAME_HIGH = 40;       // px above the foot of the post

LanternFlame::LanternFlame(Sprite* post, Color tint, Color shine, double radius) : _post(post), _tint(tint) {
    set_position({0, -FLAME_HIGH});
    _light = LightSource::attach(this, shine, radius, 0.85, 0.1);
    _light->always_drawn = true;
    _glow = add_child(new SoftGlow);
    _glow->color = shine;
    _glow->radius = 23;
    _glow->strength = 0.5;
    _glow->flicker = 0.12;
    set_visible(false);
    post->modulate = COLD;
    post->add_child(this);
}

void LanternFlame::light(bool quiet) {
    if (_lit)
        return;
    _lit = true;
    set_visible(true);
    _post->modulate = _tint;
    if (quiet)
        return;
    FxLib::glow(global_position(), 40, _glow->color);
    Sfx::play("shrine"_id, -4, 0.05);
}

void LanternFlame::put_out() {
    _lit = false;
    set_visible(false);
    _post->modulate = COLD;
    Sfx::play("fire_extinguish"_id, -2);
}

void LanternFlame::set_radius(double px) { _light->radius = px; }
void LanternFlame::set_opacity(double alpha) { _post->modulate.a = _glow->modulate.a = float(alpha); }
