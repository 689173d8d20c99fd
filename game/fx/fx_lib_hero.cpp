// Effects of `FxLib` for the hero's moves.
#include "game/bodies/actor.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_layers.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/fx/in_air/fx_glow.h"
#include "game/fx/on_body/fx_aura.h"
#include "game/fx/on_body/fx_whirl.h"
#include "game/fx/on_ground/fx_ring.h"
#include "game/fx/on_ground/fx_spikes.h"

using chance::from;

// Lines that shoot out in all directions from the chest of somebody who shouts.
static void shout_lines(Vec2 chest, int count, Vec2 speed, Vec2 life, const ColorRamp& colors) {
    auto* lines = parts::particles(chest, {.streak = 0.06, .additive = true, .air = true});
    for (int i = 0, k = FxLib::n(count); i < k; i++) {
        Vec2 d = Vec2::from_angle(TAU * i / k + from(-0.1, 0.1));
        lines->emit(d * 8, d * from(speed), from(life), colors[0], colors[2]);
    }
}

void FxLib::warcry(Actor* actor, double duration, double radius) {
    Vec2 feet = actor->global_position(), chest = actor->center();
    Sfx::play("warcry"_id, 0, 0.03);
    GameFeel::vignette({1, 0.2, 0.05}, 0.45);
    glow(chest, 26, GLOW_RAGE)->grow = 2;
    for (int k = 0; k < 3; k++)
        parts::ring(feet, RAGE,
                    {.from = 10,
                     .to = radius * (1 - 0.22 * k),
                     .width = 7.0 - 2 * k,
                     .frames = 7,
                     .fps = 16,
                     .fill = k ? 0 : 0.25,
                     .echo = k == 0,
                     .delay = 0.07 * k});
    parts::ring(chest, RAGE, {.from = 6, .width = 4, .frames = 5, .fps = 18, .echo = true, .air = true});
    auto* aura = new FxAura;
    aura->duration = duration;
    aura->follow = actor;
    FxLayers::add_ground(aura, feet);
    shout_lines(chest, 22, {180, 260}, {0.18, 0.28}, RAGE);
    auto* embers = parts::particles(feet, {.drag = 3, .additive = true, .air = true});
    for (int i = n(26); i > 0; i--) {
        Vec2 e = chance::direction();
        embers->emit(e * Vec2(10, 4), {50 * e.x, -from(40, 100)}, from(0.4, 0.8), RAGE[1], RAGE[2]);
    }
    dust_ring(feet, 16, 6, 90);
}

void FxLib::slam(Vec2 origin, Vec2 dir, double range_px, double half_angle) {
    // Time until the shock wave has come this far, s.
    auto delay_at = [&](double distance) { return distance / range_px * 0.22; };
    Sfx::play("slam_quake"_id, 0, 0.05);
    Sfx::play("rock_spikes"_id);
    GameFeel::flash({1, 0.95, 0.85}, 0.1);
    glow(origin, 22, GLOW_PHYS, true);
    parts::cracks(origin, {.radius = range_px,
                           .count = 9,
                           .width = 2,
                           .hold = 0.8,
                           .hot = 0.45,
                           .grow = 4,
                           .dir = dir,
                           .half = half_angle * 0.9});
    parts::ring(origin, PHYS,
                {.from = 8,
                 .to = range_px * 1.05,
                 .width = 6,
                 .frames = 6,
                 .fps = 18,
                 .fill = 0.2,
                 .echo = true,
                 .dir = dir,
                 .half = half_angle});
    auto* spikes = new FxSpikes;
    for (int row = 0; row < 6; row++) {
        double d = 14 + (range_px * 0.95 - 14) * row / 5;
        for (int j = 0, k = 2 + row / 2; j < k; j++) {
            double a = dir.angle() + (-half_angle + 2 * half_angle * (j + 0.5) / k) * 0.8 + from(-0.08, 0.08);
            spikes->add(Vec2::from_angle(a) * (d + from(-4, 4)), from(10, 16) + row, from(3, 4.5), delay_at(d));
        }
    }
    FxLayers::add_air(spikes, origin);
    std::vector<Vec2> points;
    std::vector<double> delays;
    for (int i = n(18); i > 0; i--) {
        double d = from(10, range_px);
        points.push_back(Vec2::from_angle(dir.angle() + from(-half_angle, half_angle) * 0.8) * d);
        delays.push_back(delay_at(d));
    }
    rocks(origin, points, delays);
    auto* dust = parts::particles(origin, {.drag = 5});
    for (int i = n(24); i > 0; i--) {
        double d = from(8, range_px);
        Vec2 e = Vec2::from_angle(dir.angle() + from(-half_angle, half_angle));
        dust->emit(e * d, e * 30 + Vec2(0, -14), from(0.4, 0.65), DUST, DUST_DARK, 2, 0, delay_at(d));
    }
}

void FxLib::slam_pull(Vec2 pos, double radius) {
    Sfx::play("slam_pull"_id, 0, 0.05);
    Sfx::play("rock_spikes"_id, -3);
    GameFeel::flash({1, 0.95, 0.85}, 0.1);
    glow(pos, 24, GLOW_PHYS, true);
    parts::cracks(pos, {.radius = radius * 0.9, .count = 12, .width = 2, .hold = 0.8, .hot = 0.45, .grow = 3});
    for (int k = 0; k < 2; k++)
        parts::ring(pos, PHYS,
                    {.from = radius * (1.05 - 0.2 * k),
                     .to = 10,
                     .width = 5.0 - 2 * k,
                     .frames = 6,
                     .fps = 18,
                     .delay = 0.06 * k});
    auto* dust = parts::particles(pos, {.drag = 1.5});
    for (int i = n(36); i > 0; i--) {
        Vec2 start = on_ground(chance::angle(), 0.6) * radius * from(0.5, 1);
        dust->emit(start, start * -2.2, from(0.3, 0.45), DUST, DUST_DARK, 2);
    }
    auto* spikes = new FxSpikes;
    for (int i = 0, k = n(10); i < k; i++)
        spikes->add(on_ground(TAU * i / k + from(-0.2, 0.2), 0.6) * from(14, 26), from(9, 14), from(3, 4),
                    from(0.05, 0.1));
    FxLayers::add_air(spikes, pos);
    dust_ring(pos, 18, 8, 80);
}

void FxLib::war_shout(Vec2 feet, Vec2 chest, double radius) {
    Sfx::play("warcry"_id, -3, 0.03);
    Sfx::play("war_shout_blast"_id, 0, 0.04);
    GameFeel::flash({1, 0.95, 0.85}, 0.14);
    glow(chest, 24, GLOW_PHYS)->grow = 2;
    for (int k = 0; k < 2; k++)
        parts::ring(feet, PHYS,
                    {.from = 8,
                     .to = radius * (1.1 - 0.25 * k),
                     .width = 7.0 - 3 * k,
                     .frames = 6,
                     .fps = 18,
                     .fill = k ? 0 : 0.2,
                     .echo = k == 0,
                     .delay = 0.06 * k});
    parts::ring(chest, PHYS, {.from = 6, .to = 36, .width = 4, .frames = 5, .fps = 18, .air = true});
    parts::cracks(feet, {.radius = radius * 0.7, .count = 8, .hold = 0.6});
    dust_ring(feet, 22, 10, 120);
    std::vector<Vec2> points;
    for (int i = n(10); i > 0; i--)
        points.push_back(chance::direction() * from(10, radius * 0.6));
    rocks(feet, points, {}, 0.8);
}

void FxLib::howl(Actor* actor, double radius) {
    Sfx::play("warcry"_id, -1, 0.03);
    Sfx::play("hellhound_howl"_id, -8, 0.05);
    GameFeel::vignette({0.5, 0.2, 0.9}, 0.35);
    glow(actor->center(), 22, FEAR[1])->grow = 2;
    for (int k = 0; k < 3; k++)
        parts::ring(actor->global_position(), FEAR,
                    {.from = 10,
                     .to = radius * (1 - 0.2 * k),
                     .width = 6.0 - 2 * k,
                     .frames = 7,
                     .fps = 16,
                     .echo = k == 0,
                     .delay = 0.08 * k});
    shout_lines(actor->center(), 20, {200, 280}, {0.2, 0.3}, FEAR);
}

FxWhirl* FxLib::whirl(Actor* actor) {
    auto* whirl = new FxWhirl;
    whirl->follow = actor;
    return FxLayers::add_air(whirl, actor->global_position());
}

void FxLib::potion(Actor* actor) {
    Sfx::play("potion"_id);
    auto ride = [&](Fx* fx) {
        fx->follow = actor;
        fx->follow_offset = {0, -12};
    };
    ride(glow(actor->center(), 14, HEAL[1]));
    ride(parts::ring(actor->global_position() - Vec2(0, 12), HEAL,
                     {.to = 18, .width = 2, .frames = 5, .echo = true, .air = true}));
    auto* drops = parts::particles(actor->global_position(), {.drag = 1.5, .additive = true, .air = true});
    for (int i = n(14); i > 0; i--)
        drops->emit({from(-8, 8), from(-20, 0)}, {0, -from(20, 45)}, from(0.4, 0.7), HEAL[1], HEAL[2]);
}

void FxLib::execute_hit(Vec2 pos, Vec2 dir, double reach) {
    Sfx::play("execute_chop"_id, 0, 0.05);
    GameFeel::flash({1, 0.85, 0.75}, 0.12);
    slash(pos + Vec2(0, 6) - dir * 10, dir.rotated(-0.9), reach * 1.2, 13, true, true);
    crit(pos, dir);
    blood_mist(pos, 14);
    sparks(pos, dir, 12, 1.2, {90, 240});
    glow(pos, 18, GLOW_RAGE)->grow = 1.8;
}

void FxLib::fury_cleave(Vec2 origin, Vec2 dir, double reach, double half_angle, double power) {
    Sfx::play("fury_cleave"_id, -4 + 4 * power, 0.03);
    GameFeel::flash({1, 0.6, 0.4}, 0.1 + 0.12 * power);
    GameFeel::vignette({1, 0.2, 0.05}, 0.3 + 0.3 * power);
    slash(origin - Vec2(0, 10), dir, reach * 1.15, 12 + 6 * power, true, true);
    parts::ring(origin, RAGE,
                {.from = 10,
                 .to = reach * (1.1 + 0.4 * power),
                 .width = 5 + 3 * power,
                 .frames = 6,
                 .fps = 18,
                 .fill = 0.25,
                 .echo = true,
                 .dir = dir,
                 .half = half_angle});
    parts::cracks(origin, {.radius = reach * (1 + 0.5 * power),
                           .count = 4 + int(std::round(4 * power)),
                           .width = 2,
                           .hold = 0.7,
                           .hot = 0.4,
                           .grow = 3,
                           .dir = dir,
                           .half = half_angle * 0.7});
    auto* embers = parts::particles(origin - Vec2(0, 8), {.drag = 3, .additive = true, .air = true});
    for (int i = n(10 + int(std::round(20 * power))); i > 0; i--) {
        Vec2 d = Vec2::from_angle(dir.angle() + from(-half_angle, half_angle));
        embers->emit(d * from(8, reach), d * from(40, 120) + Vec2(0, -40), from(0.3, 0.6), RAGE[1], RAGE[2]);
    }
}

void FxLib::scavenge_call(Actor* actor, double radius) {
    glow(actor->center(), 12, GOLD[1])->grow = 1.6;
    parts::ring(actor->global_position(), GOLD, {.from = 8, .to = radius, .width = 2, .frames = 6, .fps = 16});
}

void FxLib::scavenge_corpse(Vec2 pos, bool found) {
    Sfx::play("scavenge_rummage"_id, -2, 0.12);
    dust(pos, 6, 6);
    if (!found)
        return;
    Sfx::play("coins"_id, -4, 0.1);
    glow(pos - Vec2(0, 6), 10, GOLD[1])->grow = 1.8;
    auto* glitter = parts::particles(pos, {.drag = 2, .additive = true, .air = true});
    for (int i = n(12); i > 0; i--)
        glitter->emit({from(-6, 6), from(-4, 2)}, {from(-20, 20), -from(40, 90)}, from(0.4, 0.7), GOLD[0], GOLD[2]);
}
