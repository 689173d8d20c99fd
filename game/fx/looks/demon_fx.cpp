#include "game/fx/looks/demon_fx.h"

#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_bits.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_layers.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/fx_ripple.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/strips/fx_sheet.h"

using chance::from;

Texture DemonFx::tex(Id name, int w, int h, int frames, Id family) { return FxArt::tex(family, name, w, h, frames); }

FxLight* DemonFx::light(Vec2 at, double radius, double energy, double life, FxLight::Mode mode, Color color) {
    auto* light = new FxLight;
    light->color = color;
    light->radius = radius;
    light->energy = energy;
    light->life = life;
    light->curve = mode;
    return FxLayers::add_ground(light, at);
}

SoftGlow* DemonFx::glow(Node2D* on, double radius, double strength, double flicker, Vec2 offset, Color color) {
    auto* glow = new SoftGlow;
    glow->radius = radius;
    glow->strength = strength;
    glow->flicker = flicker;
    glow->color = color;
    glow->set_position(offset);
    return on->add_child(glow);
}

void DemonFx::spit(Vec2 mouth, Vec2 feet, Vec2 dir, bool sound) {
    FxArt::sheet(tex("cast"_id, 24, 24, 4), 4, mouth, false, 18)->flip_x = dir.x < 0;
    FxArt::bits(mouth, "hell"_id, "spark"_id, 6, {60, 140}, {0.15, 0.3}, 0, 1.4, dir.angle());
    light(feet, 56, 0.9, 0.35);
    if (sound)
        Sfx::play("demon_fireball_cast"_id, -3);
}

void DemonFx::trail(Vec2 at, Vec2 dir, double size, int embers) {
    auto* bits = new FxBits;
    bits->texture = tex("ember"_id, 3, 3, 3);
    bits->drag = 2;
    bits->lift = 40;
    for (int i = 0, n = FxLib::n(embers); i < n; i++)
        bits->emit(-dir * from(0.5 * size, 1.4 * size) + Vec2(from(-4, 4), from(-4, 4)),
                   -dir * from(20, 60) + Vec2(from(-12, 12), 0), from(0.3, 0.6));
    FxLayers::add_air(bits, at);
    if (FxAtmos::n(1) < 1)
        return;
    FxAtmos::make(at, true).add(FxAtmos::FLARE, -dir * from(0.8 * size, 1.4 * size), -dir * 20, from(0.2, 0.36),
                                from(0.4, 0.5) * size, 0.2 * size, FxAtmos::FIRE_FLARE_SOFT);
    if (chance::of(0.6))
        FxAtmos::make(at, false).add(FxAtmos::PUFF, -dir * (1.9 * size), -dir * 12, from(0.6, 1), 0.25 * size,
                                     0.55 * size, FxAtmos::FIRE_SMOKE, 0, 0, 8);
}

void DemonFx::impact(Vec2 at, double radius, double shake) {
    FxArt::linger(FxArt::sheet(tex("burst"_id, 48, 48, 7), 7, at - Vec2(0, 14), false, 15, false), 2, 0.1);
    for (int i : {1, 2})
        FxArt::burst(at - Vec2(0, 10) + on_ground(chance::angle()) * (0.55 * radius), "hell"_id, 16, 0.06 * i)->flip_x =
            chance::coin();
    FxArt::ring(at, "hell"_id, 1.1 * radius, 6, 0, 18);
    FxArt::bits(at, "hell"_id, "spark"_id, 14, {2 * radius, 4 * radius}, {0.18, 0.35});
    FxArt::bits(at, "hell"_id, "ember"_id, 10, {10, 40}, {0.6, 1.1}, 60);
    FxArt::scorch(at);
    FxAtmos::aftermath(at, radius, "fire"_id);
    light(at, 2 * radius, 1.3, 0.6 * FxArt::LIGHT_LINGER);
    GameFeel::shake(shake);
    Sfx::play("demon_fireball_hit"_id, -2);
}

void DemonFx::blast(Vec2 at, double r) {
    FxAtmos::Emit flares = FxAtmos::make(at, true);
    // The three loops make a ball of fire, a ring of flares around it, and a column of fire in the middle.
    for (int i = 0, n = FxAtmos::n(16); i < n; i++) {
        Vec2 out = on_ground(chance::angle());
        flares.add(FxAtmos::FLARE, out * from(0, 0.25 * r), out * from(0.8 * r, 2 * r), from(0.4, 0.7), 0.3 * r,
                   0.1 * r, i < 4 ? FxAtmos::FIRE_FLARE : FxAtmos::FIRE_FLARE_SOFT, 0, 6);
    }
    for (int i = 0, n = FxAtmos::n(22); i < n; i++) {
        Vec2 out = on_ground(chance::angle());
        flares.add(FxAtmos::FLARE, out * (0.3 * r), out * from(1.8 * r, 3.2 * r), from(0.3, 0.55), 0.16 * r, 2,
                   FxAtmos::FIRE_FLARE_SOFT, from(0.05, 0.15), 4);
    }
    for (int i = 0, n = FxAtmos::n(10); i < n; i++)
        flares.add(FxAtmos::FLARE, {from(-6, 6), 0}, {}, from(0.5, 0.8), 0.2 * r, 0.08 * r, FxAtmos::FIRE_FLARE,
                   from(0, 0.1), 4, from(120, 220));
    FxAtmos::bloom(at, 1.1 * r, "fire"_id);
    FxAtmos::smoke(at, 1.3 * r, 40, 1.8, FxAtmos::FIRE_SMOKE, 18, 0.35);
    FxAtmos::motes(at, 1.4 * r, 40, "fire"_id, 2, 55);
    FxAtmos::streaks(at, 30, "fire"_id, {3 * r, 6 * r});
    FxAtmos::dust(at, 1.4 * r, 22);
    FxArt::bits(at, "hell"_id, "spark"_id, 30, {3 * r, 6 * r}, {0.25, 0.5});
    FxArt::bits(at, "hell"_id, "ember"_id, 28, {10, 70}, {0.9, 1.6}, 80);
    FxArt::ring(at, "hell"_id, 1.6 * r, 10);
    FxArt::ring(at, "hell"_id, 2.3 * r, 0.5 * r, 0.1, 13);
    FxArt::scorch(at, "crater"_id, 2);
    FxArt::cracks(at, "fire"_id, 1.2 * r);
    FxRipple::spawn(at, 2.6 * r, 8, 0.8, "fire"_id);
    light(at, 3 * r, 1.5, 2);
    GameFeel::shake(1.4);
    GameFeel::flash(PALE, 0.2);
    GameFeel::hit_stop(4);
    Sfx::play("meteor_impact"_id, 2);
    Sfx::play("demon_fireball_hit"_id, -2);
    Sfx::play("slam_quake"_id, -2);
}
