#include "game/actors/monsters/act7/water/living_water.h"

#include "game/actors/monsters/act7/water/water_body.h"
#include "game/actors/monsters/act7/water/water_ripples.h"
#include "game/actors/monsters/act7/water/water_shell.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/fx/looks/water_fx.h"
#include "game/fx/strips/fx_slash.h"

using chance::from;

static constexpr Color UNHARMED{0.8, 1.08, 1.12};
static constexpr double WALKS = 8;  // px/s from which it counts as moving
static constexpr double FIST = 58;  // px, height of its fists above the ground

// Returns the material of a kind. All bodies of the kind share it, and it is freed with the last of them.
static Material::Shared body_of(const std::string& kind) {
    static auto& kept = *new std::map<std::string, std::weak_ptr<Material>>;
    if (auto material = kept[kind].lock())
        return material;
    auto material = water_body(Texture::load("assets/placeholder/monsters/act7/" + kind + "_flow.png"));
    kept[kind] = material;
    return material;
}

void LivingWater::_setup() {
    walks = false;
    swing_half = radians(70);
    swing_knock = 28;
    pause_after_swing = 0.4;
    body->material = body_of(_flow);
    _ripples = add_child(new WaterRipples, 0);
    _ripples->k = _size;
    _bubble = bob->add_child(new WaterShell);
    _bubble->k = _size;
    _bubble->hide();
}

void LivingWater::_clean_up() {
    invulnerable = false;
    _show_bubble(false);
    _ripples->charge = 0;
    _change_solid(1, 0);
}

void LivingWater::_show_bubble(bool on) {
    invulnerable = on;
    _bubble->set_visible(on);
    anim->tint = on ? UNHARMED : own_tint;
}

void LivingWater::_change_solid(double to, double seconds, double wait) {
    auto stand = [this](double solid) {
        _solid = _ripples->power = solid;
        body->set_input("solidity"_id, solid);
    };
    stop_tween("pour"_id);
    if (seconds <= 0)
        return stand(to);
    tween("pour"_id).wait(wait).value(_solid, to, seconds, stand);
}

void LivingWater::_splash(int count, double spread, double power) const {
    WaterFx::splash(global_position(), int(count * _size) + 1, spread * _size, power);
}

void LivingWater::_rise(double seconds, double stands, std::function<void()> then) {
    invulnerable = true;
    _change_solid(0, 0);
    _change_solid(1, seconds);
    auto* column = parts::particles(global_position(), {.gravity = 420, .drag = 0.6, .air = true, .bounce = 0});
    for (int i = FxLib::n(int(90 * _size)); i > 0; i--)
        column->emit(on_ground(chance::angle()) * from(2, 18 * _size), chance::direction() * from(4, 26),
                     from(0.5, 0.9), i % 2 ? WaterFx::LIGHT : WaterFx::FOAM, WaterFx::FOAM_DARK, i % 3 ? 1 : 2,
                     from(220, 420) * std::sqrt(_size), from(0, 0.6 * seconds));
    announce("forming"_id, seconds + stands, {}, [this, then] {
        invulnerable = false;
        if (then)
            then();
    });
    after(seconds, [this] {
        if (dead)
            return;
        Sfx::play("enemy_slam"_id, -4);
        GameFeel::shake(0.45 * _size);
        anim->flash();
        parts::ring(global_position(), WaterFx::COLORS,
                    {.from = 10,
                     .to = 3.5 * TILE * _size,
                     .width = 6,
                     .frames = 7,
                     .fps = 16,
                     .fill = 0.2,
                     .echo = true,
                     .squash = 0.5});
        _splash(48, 20);
    });
}

void LivingWater::_strike(Vec2 dir) {
    double r = tiles("reach"_id) + radius;
    Vec2 here = global_position();
    set_cooldown("blow"_id, prm("cooldown"_id));
    anim->kick(8, -2);
    Sfx::play("water_punch"_id);
    GameFeel::shake(0.25 * _size);
    parts::ring(
        here, WaterFx::COLORS,
        {.from = 10, .to = r, .width = 6, .frames = 5, .fill = 0.25, .echo = true, .dir = dir, .half = swing_half});
    auto* wave = new FxSlash;
    wave->radius = 0.8 * r;
    wave->thickness = 14 * _size;
    wave->dir_angle = dir.angle();
    wave->clockwise = dir.x >= 0;
    wave->spread = 2 * swing_half;
    wave->colors = WaterFx::COLORS;
    wave->core = WaterFx::FOAM;
    wave->glow = WaterFx::LIGHT;
    Combat::add_air(wave, here - Vec2(0, 0.5 * FIST * _size));
    auto* drops = parts::particles(here, {.gravity = 360, .drag = 1.2, .air = true, .bounce = 0});
    for (int i = FxLib::n(int(36 * _size)); i > 0; i--) {
        Vec2 out = dir.rotated(from(-swing_half, swing_half));
        drops->emit(out * from(0.2 * r, 0.8 * r), out * from(60, 160), from(0.3, 0.6),
                    i % 2 ? WaterFx::LIGHT : WaterFx::FOAM, WaterFx::FOAM_DARK, i % 3 ? 1 : 2, from(40, 130));
    }
    hit_cone(dir, r, swing_half + cone_margin(r), prm("damage"_id), swing_knock);
}

void LivingWater::_after_move(double delta) {
    _ripples->moving = velocity.length() > WALKS;
    if (hidden || _solid < 0.5 || !on_screen() || !due(_drip, delta, _ripples->charge > 0 ? 0.036 : 0.09))
        return;
    auto* drops = parts::particles(global_position(), {.gravity = 300, .drag = 0, .air = true, .bounce = 0});
    for (int i = 0; i < 2; i++) {
        double high = from(24, 96) * _size;
        drops->emit({from(-30, 30) * _size, from(-2, 4)}, {}, std::sqrt(2 * high / 300) + 0.12,
                    i ? WaterFx::FOAM : WaterFx::LIGHT, WaterFx::FOAM_DARK);
        drops->parts.back().z = float(high);
    }
}
