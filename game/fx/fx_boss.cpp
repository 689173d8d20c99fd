#include "game/fx/fx_boss.h"

#include "game/bodies/actor.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_layers.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/fx_glow.h"
#include "game/fx/in_air/fx_ripple.h"
#include "game/fx/on_body/fx_fallen.h"
#include "game/fx/strips/fx_slash.h"

using chance::from;

// A fountain of particles that shoots up from the ground.
static void play_fountain(Vec2 pos, int count, Color light, Color dark, double spread, Vec2 launch, double gravity,
                          double large = 0.4) {
    auto* fountain = parts::particles(pos, {.gravity = gravity, .drag = 1.2});
    for (int i = 0, k = FxLib::n(count); i < k; i++) {
        Vec2 e = on_ground(chance::angle());
        fountain->emit(e * from(0, 4), e * from(10, spread), from(0.6, 1), i % 3 ? light : dark.lightened(0.3), dark,
                       chance::of(large) ? 2 : 1, from(launch));
    }
}

void FxBoss::boss_arrives(Vec2 at, double radius, const ColorRamp& colors) {
    constexpr int WAVES = 3;
    constexpr double APART = 0.16;  // time between two rings, s
    GameFeel::shake(0.6);
    GameFeel::flash(colors[1], 0.12);
    for (int i = 0; i < WAVES; i++)  // the rings are pale, because red rings warn of attacks
        FxArt::ring(at, "phys"_id, radius * (1.25 - i * 0.25), 12, i * APART, 12);
    FxRipple::spawn(at, radius * 1.3, 6, 0.7);
    FxArt::cracks(at, "stone"_id, radius * 0.3, 7);
    FxArt::dust_ring(at, 12, radius * 0.8);
    FxLib::dust_ring(at, 26, radius * 0.2, radius * 1.6);
    auto* grit = parts::particles(at, {.gravity = 300, .drag = 1});  // dirt on the ground jumps up
    for (int i = FxLib::n(40); i > 0; i--) {
        Vec2 spot = on_ground(chance::angle()) * radius * from(0.15, 1);
        grit->emit(spot, spot.normalized() * from(5, 25), from(0.5, 0.9), i % 3 ? FxLib::DUST : FxLib::ROCK,
                   FxLib::DUST_DARK, i % 3 ? 1 : 2, from(50, 130), spot.length() / radius * APART * WAVES);
    }
}

void FxBoss::gather(Vec2 at, const ColorRamp& colors, int count) {
    constexpr double SECONDS = 0.4;
    FxAtmos::Emit air = FxAtmos::make(at, true);
    for (int i = FxAtmos::n(count); i > 0; i--) {
        Vec2 off = chance::direction() * from(28, 56);
        air.add(FxAtmos::DOT, off, off * (-0.9 / SECONDS), SECONDS, i % 3 ? 1 : 2, 1, colors, 0, 0, 0, 0, 0);
    }
}

void FxBoss::boss_falls(Actor* boss, const ColorRamp& colors) {
    Vec2 feet = boss->global_position();
    double radius = std::max(boss->body_height * 1.6, 60.0);
    GameFeel::shake(1);
    GameFeel::flash({1, 0.92, 0.78}, 0.35);
    FxArt::ring(feet, "phys"_id, radius * 1.5, 10);
    FxArt::ring(feet, "phys"_id, radius, 8, 0.08);
    FxRipple::spawn(feet, radius * 1.5, 8, 0.6);
    FxLib::sparks(boss->center(), boss->last_hit_dir == Vec2() ? FxLib::UP : boss->last_hit_dir, 26, 1.2, {120, 320});
    FxArt::dust_ring(feet, 10, radius * 0.7);
    FxFallen::leave(boss, colors);
}

void FxBoss::tusk_land(Vec2 pos, double radius) {
    Sfx::play("leap_land"_id, 0, 0.04);
    Sfx::play("rock_spikes"_id, -4);
    GameFeel::flash({1, 0.6, 0.35}, 0.18);
    GameFeel::shake(0.4);
    FxLib::glow(pos, radius * 0.9, FxLib::GLOW_RAGE, true)->grow = 1.4;
    parts::ring(pos, FxLib::RAGE,
                {.to = radius * 1.15, .width = 6, .frames = 6, .fps = 18, .fill = 0.25, .echo = true});
    parts::cracks(
        pos,
        {.radius = radius * 0.95, .count = 9, .width = 2, .hold = 1.1, .hot = 0.7, .grow = 3, .edge = FxLib::EMBER});
    FxLib::sparks(pos - Vec2(0, 4), FxLib::UP, 18, 0.9 * PI, {80, 210});
    FxLib::ember_puff(pos - Vec2(0, 6), 12);
    FxLib::dust_ring(pos, 16, 8, 90);
}

void FxBoss::grave_burst(Vec2 pos, double radius) {
    std::vector<Vec2> points;
    for (int i = FxLib::n(10); i > 0; i--)
        points.push_back(chance::direction() * from(4, radius * 0.4));
    FxLib::rocks(pos, points, {}, 1.3);
    FxLib::glow(pos, radius * 0.7, SOUL[1], true);
    parts::ring(pos, SOUL, {.from = 6, .to = radius * 0.9, .width = 3, .frames = 5, .fps = 18, .delay = 0.08});
    auto* souls = parts::particles(pos, {.drag = 0.6, .additive = true, .air = true});
    for (int i = 0, k = FxLib::n(16); i < k; i++)
        souls->emit(on_ground(chance::angle()) * from(0, radius * 0.6), {from(-6, 6), -from(18, 40)}, from(0.8, 1.4),
                    SOUL[1], SOUL[3], i % 3 ? 1 : 2, 0, from(0, 0.3));
}

void FxBoss::rot_spew(Vec2 origin, Vec2 dir, double radius, double half_angle) {
    parts::ring(
        origin, ROT,
        {.from = 8, .to = radius, .width = 7, .frames = 6, .fps = 16, .fill = 0.25, .dir = dir, .half = half_angle});
    auto* gobs = parts::particles(origin, {.gravity = 260, .drag = 0.6, .bounce = 0.1});
    for (int i = 0, k = FxLib::n(36); i < k; i++)
        gobs->emit({0, -10},
                   Vec2::from_angle(dir.angle() + from(-half_angle, half_angle)) * from(radius * 1.6, radius * 3.2),
                   from(0.45, 0.7), ROT[i % 3 ? 1 : 0], ROT[3], i % 3 ? 2 : 3, from(40, 100), from(0, 0.08));
    for (int k = 0; k < 3; k++) {
        Vec2 at = Vec2::from_angle(dir.angle() + from(-half_angle, half_angle) * 0.7) * radius * from(0.5, 0.9);
        FxLib::glow(origin + at, 10, ROT[2], true)->grow = 1;
    }
}

void FxBoss::blood_rain(Vec2 at, double radius) {
    auto* drop = parts::particles(at, {.drag = 0, .streak = 0.05, .additive = true, .air = true});
    for (int i = 0; i < 3; i++)
        drop->emit({from(-2, 2), -90 - i * 6}, {0, 700}, 0.13, FxLib::BLOOD, FxLib::BLOOD_DARK, 2);
    auto* crown = parts::particles(at, {.gravity = 420, .drag = 1});
    for (int i = 0, k = FxLib::n(20); i < k; i++)
        crown->emit({}, on_ground(TAU * i / k) * from(60, 120), from(0.45, 0.7), FxLib::BLOOD, FxLib::BLOOD_DARK,
                    i % 3 ? 2 : 3, from(90, 170), 0.1);
    parts::ring(at, GORE_RING,
                {.to = radius * 1.1,
                 .width = 4,
                 .frames = 5,
                 .fps = 18,
                 .fill = 0.3,
                 .echo = true,
                 .delay = 0.1,
                 .squash = 0.5});
    FxLib::glow(at, radius * 0.8, FxLib::BLOOD_DARK, true)->grow = 1;
}

void FxBoss::hook_burst(Vec2 pos, double radius) {
    play_fountain(pos, 26, FxLib::FOAM, FxLib::WATER, 30, {200, 330}, 520);
    parts::ring(pos, FxLib::WATER_RING, {.to = radius * 1.1, .width = 2, .frames = 6, .fps = 12, .squash = 0.5});
    parts::ring(pos, FxLib::WATER_RING,
                {.to = radius * 0.7, .width = 1, .frames = 6, .fps = 12, .delay = 0.15, .squash = 0.5});
}

void FxBoss::iron_smash(Vec2 pos, double radius) {
    parts::ring(pos, IRON, {.from = 6, .to = radius * 1.05, .frames = 5, .fps = 18, .fill = 0.2, .echo = true});
    FxLib::sparks(pos - Vec2(0, 6), FxLib::UP, 16, PI, {100, 240});
    auto* spray = parts::particles(pos, {.gravity = 400, .drag = 1.5});
    for (int i = 0, k = FxLib::n(12); i < k; i++)
        spray->emit({0, -2}, chance::direction() * from(30, 90), from(0.4, 0.6), FxLib::FOAM, FxLib::WATER_DARK,
                    i % 2 ? 1 : 2, from(60, 150));
}

void FxBoss::king_sweep(Vec2 pos, Vec2 dir, double radius, double half_angle) {
    auto* slash = new FxSlash;
    slash->radius = radius * 0.95;
    slash->dir_angle = dir.angle();
    slash->clockwise = dir.x >= 0;
    slash->spread = half_angle * 2.6;
    slash->colors = SPECTRAL;
    slash->core = SPECTRAL[0];
    slash->glow = SPECTRAL[1];
    slash->delay = 0.05;
    FxLayers::add_air(slash, pos - Vec2(0, 22));
    auto* motes = parts::particles(pos, {.drag = 1.5, .additive = true, .air = true});
    for (int i = FxLib::n(14); i > 0; i--)
        motes->emit(Vec2::from_angle(dir.angle() + from(-half_angle, half_angle)) * radius * from(0.5, 0.95) -
                        Vec2(0, 12),
                    {from(-8, 8), -from(15, 35)}, from(0.5, 0.9), SPECTRAL[1], SPECTRAL[3], 1, 0, from(0, 0.15));
}

void FxBoss::throat_erupt(Vec2 pos, double radius) {
    play_fountain(pos, 30, MOLTEN[0], MOLTEN[2], radius * 1.4, {180, 320}, 480, 0.5);
    parts::cracks(
        pos,
        {.radius = radius * 0.9, .count = 10, .width = 2, .hold = 1.4, .hot = 1, .grow = 3, .edge = FxLib::EMBER_DARK});
    FxLib::glow(pos, radius, MOLTEN[2], true)->grow = 1.2;
}

void FxBoss::anvil_strike(Vec2 pos, double radius) {
    auto* sparks = parts::particles(pos, {.gravity = 360, .drag = 0.8, .streak = 0.035, .additive = true});
    for (int i = 0, k = FxLib::n(34); i < k; i++)
        sparks->emit({0, -8}, on_ground(chance::angle()) * from(30, 150), from(0.5, 0.9), MOLTEN[i % 2 ? 0 : 1],
                     MOLTEN[3], 1, from(160, 300));
    parts::ring(pos, IRON,
                {.from = 10, .to = radius * 1.8, .width = 2, .frames = 6, .fps = 16, .delay = 0.04, .squash = 0.5});
    FxLib::glow(pos, radius * 0.6, {1, 0.9, 0.6}, true);
}

void FxBoss::molten_pour(Vec2 at, double radius) {
    auto* crown = parts::particles(at, {.gravity = 440, .drag = 1});
    for (int i = 0, k = FxLib::n(20); i < k; i++)
        crown->emit({0, -2}, on_ground(TAU * i / k + from(-0.15, 0.15)) * from(40, 90), from(0.5, 0.8), MOLTEN[1],
                    MOLTEN[3], i % 2 ? 1 : 2, from(90, 170));
    FxLib::glow(at, radius * 0.75, MOLTEN[1], true)->grow = 1;
    parts::ring(at, MOLTEN, {.to = radius, .width = 3, .frames = 5, .fps = 18, .fill = 0.3});
}

void FxBoss::face_split(Vec2 at) {
    parts::ring(at, VOID_RING, {.to = 28, .width = 2, .frames = 5, .fps = 18, .squash = 0.5});
    auto* bones = parts::particles(at, {.gravity = 300, .drag = 1.5});
    for (int i = FxLib::n(8); i > 0; i--)
        bones->emit({0, -20}, chance::direction() * from(40, 90), from(0.6, 0.9), FxLib::BONE, FxLib::BONE_DARK, 2,
                    from(40, 110));
}

void FxBoss::god_shift(Actor* boss, Color color, double radius) {
    Vec2 feet = boss->global_position();
    parts::ring(feet, {color.lightened(0.6), color, color.darkened(0.4), color.darkened(0.7)},
                {.from = radius, .to = 6, .width = 4, .frames = 7, .fps = 14, .echo = true});
    auto* power = parts::particles(feet, {.drag = 0});
    for (int i = 0, k = FxLib::n(28); i < k; i++) {
        Vec2 start = on_ground(chance::angle(), 0.6) * radius * from(0.7, 1);
        power->emit(start, start / -0.5, 0.5, color.darkened(0.2), color.darkened(0.8), i % 3 ? 1 : 2, 0, from(0, 0.1));
    }
    FxLib::glow(boss->center(), 30, color)->grow = 2.2;
}
