#include "game/fx/fx_lib.h"

#include "engine/tree/tree.h"
#include "game/bodies/actor.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/core/tuning.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/flying/fx_shards.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_layers.h"
#include "game/fx/fx_parts.h"
#include "game/fx/in_air/fx_flare.h"
#include "game/fx/in_air/fx_glow.h"
#include "game/fx/on_ground/fx_puddle.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/fx/strips/fx_slash.h"

using chance::from;

// --- limits for the number of particles and flashes

int FxLib::n(int count) { return std::max(int(std::round(count * Tuning::f("fx_intensity"_id))), 1); }

static int64_t bright_frame = -1;
static int bright_calls = 0;

bool FxLib::bright_budget() {
    if (bright_frame != tree().frames()) {
        bright_frame = tree().frames();
        bright_calls = 0;
    }
    return ++bright_calls <= BRIGHT_PER_FRAME;
}

void FxLib::reset() {
    bright_frame = -1;
    FxTelegraph::highlight_until = 0;
}

// --- building blocks

void FxLib::sparks(Vec2 pos, Vec2 dir, int count, double spread, Vec2 speed) {
    auto* sparks = parts::particles(pos, {.drag = 8, .streak = 0.035, .additive = true, .air = true});
    for (int i = 0, k = n(count); i < k; i++)
        sparks->emit({}, Vec2::from_angle(dir.angle() + from(-spread, spread)) * from(speed), from(0.12, 0.24),
                     i % 2 ? SPARK_MAIN : SPARK, SPARK_DARK);
}

FxGlow* FxLib::glow(Vec2 pos, double radius, Color color, bool ground) {
    auto* glow = new FxGlow;
    glow->radius = radius;
    glow->color = color;
    glow->squash = ground ? 0.5 : 1;
    return ground ? FxLayers::add_ground(glow, pos) : FxLayers::add_air(glow, pos);
}

void FxLib::dust(Vec2 pos, int count, double spread, Vec2 push) {
    auto* dust = parts::particles(pos, {.drag = 5});
    for (int i = n(count); i > 0; i--) {
        Vec2 e = on_ground(chance::angle());
        dust->emit(e * from(0, spread), e * from(15, 50) + Vec2(0, -10) + push * 40, from(0.3, 0.6), DUST, DUST_DARK,
                   chance::coin() ? 2 : 1);
    }
}

void FxLib::dust_ring(Vec2 pos, int count, double radius, double speed) {
    auto* dust = parts::particles(pos, {.drag = 6});
    for (int i = 0, k = n(count); i < k; i++) {
        Vec2 e = on_ground(TAU * i / k + from(-0.2, 0.2));
        dust->emit(e * radius, e * speed * from(0.7, 1.3) + Vec2(0, -8), from(0.35, 0.6), DUST, DUST_DARK, 2);
    }
}

void FxLib::rocks(Vec2 pos, const std::vector<Vec2>& points, const std::vector<double>& delays, double power) {
    auto* rocks = parts::particles(pos, {.gravity = 460, .drag = 2});
    for (size_t i = 0; i < points.size(); i++) {
        Vec2 d = points[i].length() > 0.5 ? points[i].normalized() : chance::direction();
        rocks->emit(points[i], d * from(20, 60) * power, from(0.7, 1), ROCK, ROCK_DARK, chance::of(0.25) ? 3 : 2,
                    from(90, 170) * power, i < delays.size() ? delays[i] : 0);
    }
}

void FxLib::death_puff(Vec2 pos, Vec2 dir, Color debris, Color debris_dark) {
    auto* bits = parts::particles(pos, {.gravity = 400, .drag = 2});
    for (int i = 0, k = n(14); i < k; i++)
        bits->emit({from(-5, 5), 0}, chance::direction() * from(20, 60) + dir * 50, from(0.6, 0.9), debris, debris_dark,
                   i % 3 ? 1 : 2, from(70, 140));
    dust(pos, 10, 6, dir);
}

void FxLib::blood_mist(Vec2 pos, int count) {
    auto* mist = parts::particles(pos, {.drag = 3, .air = true});
    for (int i = 0, k = n(count); i < k; i++) {
        Vec2 e = chance::direction();
        mist->emit(e * from(0, 8), {e.x * from(10, 40), -from(15, 45)}, from(0.4, 0.8), BLOOD, BLOOD_DARK,
                   i % 3 ? 1 : 2);
    }
}

static void puff(Vec2 pos, int count, double rise, Color color, Color dark) {
    auto* puff = parts::particles(pos, {.drag = 3, .air = true});
    for (int i = 0, k = FxLib::n(count); i < k; i++) {
        Vec2 e = on_ground(chance::angle(), 0.6);
        puff->emit(e * from(0, 8), {e.x * from(10, 40), -from(rise, 50)}, from(0.3, 0.6), color, dark, i % 3 ? 1 : 2);
    }
}

void FxLib::ember_puff(Vec2 pos, int count) { puff(pos, count, 15, EMBER, EMBER_DARK); }
void FxLib::void_puff(Vec2 pos, int count) { puff(pos, count, 10, VOID, VOID_DARK); }

void FxLib::bubbles(Vec2 pos, int count, double spread) {
    auto* bubbles = parts::particles(pos, {.drag = 1});
    for (int i = n(count); i > 0; i--)
        bubbles->emit(on_ground(chance::angle()) * from(0, spread), {from(-4, 4), -from(10, 26)}, from(0.3, 0.6), FOAM,
                      WATER, chance::of(0.3) ? 2 : 1, 0, from(0, 0.15));
}

void FxLib::ripple(Vec2 pos, double radius) {
    parts::ring(pos, WATER_RING, {.from = 3, .to = radius, .width = 1, .frames = 6, .fps = 10, .squash = 0.5});
}

void FxLib::splash(Vec2 pos, double power) {
    Sfx::play("water_splash"_id, -3, 0.15);
    auto* drops = parts::particles(pos, {.gravity = 380, .drag = 1.5});
    double reach = std::sqrt(power);
    for (int i = 0, k = n(int(16 * power)); i < k; i++)
        drops->emit({0, -4}, chance::direction() * from(30, 100) * reach, from(0.4, 0.7), i % 3 ? WATER : FOAM,
                    WATER_DARK, i % 2 ? 1 : 2, from(60, 170) * reach);
    ripple(pos, 20 * power);
    auto* puddle = new FxPuddle;
    puddle->radius = 12 * power;
    FxLayers::add_ground(puddle, pos);
}

void FxLib::slash(Vec2 center, Vec2 aim, double radius, double thickness, bool big, bool rage) {
    auto* slash = new FxSlash;
    slash->radius = radius;
    slash->thickness = thickness;
    slash->dir_angle = aim.angle();
    slash->clockwise = aim.x >= 0;
    if (big) {
        slash->frames = 6;
        slash->fps = 18;
        slash->spread = radians(200);
        slash->speed_lines = 4;
    }
    if (rage) {
        slash->colors = RAGE;
        slash->glow = GLOW_RAGE;
    }
    FxLayers::add_air(slash, center);
}

// --- hits

static FxFlare* flare(Vec2 pos, double angle, double size, double thickness = 2) {
    auto* flare = new FxFlare;
    flare->size = size;
    flare->thickness = thickness;
    flare->angle = angle;
    return FxLayers::add_air(flare, pos);
}

void FxLib::hit_spark(Vec2 pos, Vec2 dir, int count) {
    Sfx::play("hit_light"_id);
    if (!bright_budget())
        return sparks(pos, dir, count / 2);
    flare(pos, dir.angle(), 6);
    glow(pos, 7, GLOW_PHYS);
    sparks(pos, dir, count);
}

void FxLib::impact(Vec2 pos, Vec2 dir, Vec2 feet) {
    Sfx::play("hit_heavy"_id);
    auto* star = flare(pos, dir.angle(), 11, 3);
    star->diagonal = true;
    star->frames = 4;
    glow(pos, 16, GLOW_PHYS)->grow = 1.6;
    parts::ring(pos, PHYS,
                {.from = 3, .to = 22, .width = 4, .frames = 5, .fps = 20, .fill = 0.35, .echo = true, .air = true});
    sparks(pos, dir, 14, 0.7, {120, 280});
    sparks(pos, -dir, 4, 0.8, {40, 90});
    if (feet.finite())
        dust(feet, 10, 4, dir);
}

void FxLib::crit(Vec2 pos, Vec2 dir) {
    Sfx::play("crit"_id);
    GameFeel::flash({1, 0.95, 0.8}, 0.07);
    if (!bright_budget())
        return;
    auto* star = flare(pos, dir.angle() + PI / 4, 14);
    star->stretch = 2;
    star->diagonal = true;
    star->color = {1, 1, 0.85};
    glow(pos, 12, {1, 1, 0.8});
}

void FxLib::stun_hit(Vec2 pos, Vec2 dir) {
    Sfx::play("body_thud"_id, 0, 0.1);
    GameFeel::shake(0.3);
    sparks(pos, -dir, 10, 1, {60, 160});
    dust(pos, 10, 6, -dir);
}

// --- deaths

static Color tint_of(const Actor* actor) { return actor->anim ? actor->anim->tint : WHITE; }

void FxLib::kill(Actor* actor, Vec2 dir, Color tint, Color debris, Color debris_dark, double power) {
    bool big = actor->body_height > 40;
    Vec2 feet = actor->global_position();
    Sfx::play("kill_shatter"_id, big ? 2 : 0, 0.15);
    double usual_power = big ? 1.5 : 1;
    FxShards::burst(actor, dir, power > 0 ? power : usual_power, tint);
    death_puff(feet, dir, debris, debris_dark);
    if (!bright_budget())
        return;
    glow(actor->center(), actor->body_height * 0.45, GLOW_PHYS)->grow = 1.5;
    parts::ring(feet, PHYS, {.to = actor->body_height * 0.9, .width = 3, .fps = 18});
    sparks(actor->center(), dir, 6, 1.4, {60, 160});
}

void FxLib::drown_kill(Actor* actor, Vec2 dir, bool bones) {
    splash(actor->global_position(), actor->body_height > 40 ? 1.6 : 1);
    if (bones)
        kill(actor, dir, tint_of(actor), BONE, BONE_DARK, 0.45);
    else
        kill(actor, dir, tint_of(actor), WATER, WATER_DARK);
}

void FxLib::cinder_kill(Actor* actor, Vec2 dir, double power) {
    Sfx::play("ember_death"_id, -3, 0.15);
    sparks(actor->center(), UP, 10, 1.4, {60, 170});
    kill(actor, dir, tint_of(actor), EMBER, EMBER_DARK, power);
}

void FxLib::void_kill(Actor* actor, Vec2 dir, double power) {
    Sfx::play("void_death"_id, -3, 0.12);
    kill(actor, dir, {0.72, 0.62, 1}, VOID, VOID_DARK, power > 0 ? power : 0.6);
    parts::ring(actor->global_position() - Vec2(0, 8), {{0.95, 0.92, 1}, VOID, VOID_DARK},
                {.from = 22, .to = 2, .width = 2, .frames = 5, .fps = 20});
}

void FxLib::ice_shatter(Vec2 pos, bool with_sound, double height) {
    if (with_sound)
        Sfx::play("ice_shatter"_id, -4, 0.15);
    FxArt::shatter(pos, pos + Vec2(0, height));
}
