// Effects of `FxArt` for weapons, war cries, marks and auras.
#include "game/bodies/actor.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_layers.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/fx_ripple.h"
#include "game/fx/on_body/fx_fill.h"
#include "game/fx/strips/fx_ring_sheet.h"
#include "game/fx/strips/fx_sheet.h"
#include "game/fx/strips/fx_slash.h"

using chance::from;

static Id rage_family(bool rage) { return rage ? "rage"_id : "phys"_id; }

// Plays a strip once. It moves with the actor.
static FxSheet* play_on(Actor* actor, Vec2 offset, const Texture& strip, int frames, double fps, double wait = 0) {
    FxSheet* sheet = FxArt::sheet(strip, frames, actor->global_position() + offset, false, fps, true, wait);
    sheet->follow = actor;
    sheet->follow_offset = offset;
    return sheet;
}

// --- weapons

FxSheet* FxArt::slash(Vec2 chest, Vec2 dir, bool big, Id r, bool down) {
    FxSheet* arc = big ? sheet(tex(r, "slash_big"_id, 32, 72, 4), 4, (chest + dir * 22).round(), false, 16)
                       : sheet(tex(r, "slash"_id, 24, 52, 4), 4, (chest + dir * 17).round(), false, 18);
    arc->angle = dir.angle();
    arc->flip_y = (dir.x < 0) == down;
    return arc;
}

void FxArt::bash_charge(Actor* hero, Vec2 dir, bool rage) {
    Vec2 tip = hero->global_position() + Vec2(-dir.x * 6, -26);
    flare(tip.round(), rage_family(rage), 22)->flip_x = dir.x < 0;
    FxAtmos::swirl(tip, 20, 10, rage_family(rage), 4, 1, 0.06, 4);
    dust(hero->global_position(), 2, 4, -dir);
    follow(hero, rage_family(rage), 40, 0.7, 0, {0, -20}, 0.25);
}

void FxArt::bash_wave(Vec2 from_, Vec2 dir, Id r, double dist) {
    FxSheet* wave = linger(sheet(tex(r, "bash_wave"_id, 24, 48, 4), 4, from_.round(), false, 13), 1, 0.04);
    wave->angle = dir.angle();
    wave->tween("run"_id).value(
        from_, from_ + dir * dist, 0.32, [wave](Vec2 at) { wave->set_position(at.round()); }, Ease::OUT_CUBIC);
    FxAtmos::streaks(from_ + Vec2(0, 8), 8, r, {160, 280}, dir.angle(), 0.18, 8);
}

void FxArt::bash_impact(Actor* target, Vec2 dir, bool rage) {
    if (!target || target->is_freeing())
        return;
    Id r = rage_family(rage);
    Vec2 center = target->center(), feet = target->global_position();
    Sfx::play("hit_heavy"_id);
    Sfx::play("body_thud"_id, -2);
    linger(sheet(tex(r, "smash_star"_id, 48, 48, 5), 5, center.round(), false, 16, false), 1, 0.06);
    flare(center, r, 14);
    burst(center + dir * 6, r, 16, 0.03);
    bash_wave(center + dir * 8, dir, r, 80);
    ring(feet, r, 40, 6, 0, 18);
    ring(feet, r, 26, 4, 0.07);
    bits(center, r, "spark"_id, 14, {120, 280}, {0.14, 0.3}, 0, 0.9, dir.angle());
    cracks(feet, "stone"_id, 30, 3, dir, 0.7);
    FxAtmos::streaks(feet, 12, r, {120, 240}, dir.angle(), 0.5, target->body_height / 2);
    FxAtmos::dust(feet, 20, 9, false, dir * 1.6);
    FxAtmos::bloom(center, 18, r, 0);
    FxRipple::spawn(feet, 76, 5, 0.45, r);
    flash(feet, r, 80, 1.4, 0.45);
}

void FxArt::execute_mark(Actor* hero, Actor* target) {
    if (target && !target->is_freeing())
        linger(play_on(target, {0, -target->body_height - 8}, tex("blood"_id, "exec_mark"_id, 16, 16, 4), 4, 22), 2,
               0.12);
    GameFeel::vignette({0.55, 0, 0}, 0.45);
    FxAtmos::swirl(hero->global_position() - Vec2(0, 26), 22, 10, "blood"_id, 4, 1, 0.08, 4);
}

void FxArt::execute(Actor* target, Vec2 dir, bool killed) {
    Id blood = "blood"_id;
    Vec2 center = target->center(), feet = target->global_position();
    Sfx::play("execute_chop"_id, 0, 0.05);
    Sfx::play("crit"_id);
    Sfx::play("enemy_slam"_id, -6, 0.05);
    GameFeel::flash({1, 0.55, 0.5}, 0.16);
    GameFeel::vignette({0.75, 0.02, 0.02}, 0.65);
    linger(sheet(tex(blood, "guillotine"_id, 40, 120, 5), 5, (feet - Vec2(0, 48)).round(), false, 15, false), 1, 0.08)
        ->flip_x = dir.x < 0;
    flare(center, "rage"_id, 14, 0.03);
    burst(center, blood, 16, 0.05);
    ring(feet, blood, 56, 8, 0.02);
    ring(feet, "rage"_id, 34, 5, 0, 20);
    cracks(feet, "fire"_id, 42, 6);
    scorch(feet, blood, 1.4);
    bits(center, blood, "spark"_id, 16, {80, 220}, {0.15, 0.32}, 0, 1.8, dir.angle());
    bits(feet - Vec2(0, 6), blood, "spark"_id, 10, {90, 200}, {0.15, 0.3}, 0, 0.5, -PI / 2);
    bits(center, blood, "ember"_id, 12, {10, 40}, {0.4, 0.8}, 30);
    FxAtmos::blood(feet, 26, 10, dir, target->body_height / 2);
    FxAtmos::blood(feet, 14, 5, {}, 4);
    FxAtmos::dust(feet, 26, 8);
    FxAtmos::streaks(feet, 10, blood, {100, 220}, 0, PI, 4);
    FxRipple::spawn(feet, 92, 6, 0.5, blood);
    flash(feet, blood, 96, 1.5, 0.5);
    if (!killed)
        return;
    ring(feet, blood, 78, 10, 0.14, 13);
    FxAtmos::motes(feet, 22, 16, "rage"_id, 1, 44);
    FxAtmos::blood(feet, 20, 4, {}, 14);
}

void FxArt::takeoff(Vec2 feet) {
    dust_ring(feet, 6, 14);
    ring(feet, "phys"_id, 20, 3, 0, 18);
}

void FxArt::ground_smash(Vec2 pos, double radius, bool big, bool inward) {
    Id phys = "phys"_id;
    linger(sheet(tex(phys, "impact"_id, 48, 32, 5), 5, pos - Vec2(0, 7), true, 15, false), 1, 0.12);
    if (inward) {
        ring(pos, phys, radius * 1.05, 10, 0, 16, true);
        ring(pos, phys, radius * 0.8, 8, 0.07, 16, true);
    } else {
        ring(pos, phys, radius * 1.1, 6, 0, 18);
        ring(pos, phys, radius * 0.8, 4, 0.08, 15);
    }
    cracks(pos, "stone"_id, radius, big ? 9 : 6);
    scorch(pos, "crater_stone"_id, 2);
    chunks(pos, "rockbit"_id, big ? 12 : 6, {40, 110}, {90, 170});
    if (inward)
        for (int i = 0, k = std::max(FxLib::n(10), 4); i < k; i++) {
            Vec2 d = on_ground(TAU * i / k + from(-0.2, 0.2));
            _puff(pos + d * radius * 0.95 - Vec2(0, 6), pos + d * 8 - Vec2(0, 8), false, 0.4);
        }
    else
        dust_ring(pos, big ? 8 : 5, radius * 0.8);
    FxAtmos::dust(pos, radius, big ? 12 : 8, inward);
    FxAtmos::bloom(pos, radius * 0.6, phys, 0);
    FxAtmos::motes(pos, radius * 0.7, big ? 10 : 6, phys, 0.5, 22);
    if (big)
        FxRipple::spawn(pos, radius * 1.6, 5, 0.5, phys);
    flash(pos, phys, radius * (big ? 1.5 : 1.2), big ? 1.2 : 0.9, big ? 0.5 : 0.4);
}

FxSheet* FxArt::whirl(Actor* actor, bool rage) {
    auto* whirl = new FxSheet;
    whirl->texture = tex(rage_family(rage), "whirl"_id, 64, 32, 4);
    whirl->loop = true;
    whirl->additive = false;  // with additive blending, the steel would look like light
    whirl->fps = 24;
    whirl->follow = actor;
    whirl->follow_offset = {0, -9};
    return FxLayers::add_air(whirl, actor->global_position() - Vec2(0, 9));
}

void FxArt::gust(Actor* actor, double radius, bool rage) {
    constexpr double TURN = 9;  // rad/s
    static constexpr ColorRamp STEEL{{0.92, 0.97, 1}, {0.66, 0.76, 0.86}, {0.42, 0.5, 0.6}, {0.2, 0.25, 0.33}};
    Vec2 feet = actor->global_position();
    double start = chance::angle();
    for (int side = 0; side < 2; side++) {
        auto* wind = new FxSlash;
        wind->radius = radius * (side ? 0.82 : 1);
        wind->thickness = 7;
        wind->frames = 6;
        wind->fps = 20;
        wind->dir_angle = start + side * PI;
        wind->spread = 2.4;
        wind->speed_lines = 2;
        wind->colors = rage ? FxLib::RAGE : STEEL;
        wind->core = wind->colors[0];
        wind->glow = wind->colors[1];
        wind->follow = actor;
        FxLayers::add_air(wind, feet);
    }
    for (int i = FxLib::n(4); i > 0; i--) {
        double turn = chance::angle();
        _puff(feet + on_ground(turn) * radius * from(0.6, 1) - Vec2(0, 4),
              feet + on_ground(turn + 1.1) * radius * from(1, 1.3) - Vec2(0, 10), true, 0.45);
    }
    FxAtmos::dust(feet, radius * 0.9, 5);
    FxAtmos::Emit air = FxAtmos::make(feet, true);
    for (int i = FxAtmos::n(8); i > 0; i--)
        air.add(FxAtmos::DOT, on_ground(chance::angle()) * radius * from(0.5, 1.1), {}, from(0.3, 0.6),
                chance::of(0.4) ? 2 : 1, 1, FxAtmos::MOTE[rage_family(rage)], from(0, 0.1), from(0, 12), from(20, 60),
                0, 1, 0, 0.3, TURN);
}

void FxArt::fury_cleave(Vec2 origin, Vec2 dir, double reach, double half, double power) {
    Id r = "rage"_id;
    auto more = [power](double most) { return int(std::round(power * most)); };
    Sfx::play("fury_cleave"_id, -4 + power * 4, 0.03);
    GameFeel::flash({1, 0.6, 0.4}, 0.1 + power * 0.12);
    GameFeel::vignette({1, 0.2, 0.05}, 0.3 + power * 0.3);
    slash(origin - Vec2(0, 10), dir, true, "rage"_id);
    double a = FxRingSheet::flat_angle(dir);
    for (int k = 0; k <= more(2); k++) {
        FxRingSheet* wave = ring(origin, r, reach * (1.1 + power * 0.4) * (1 + k * 0.18), 10, k * 0.06);
        wave->arc_from = a - half * 1.1;
        wave->arc_to = a + half * 1.1;
    }
    cracks(origin, "fire"_id, reach * (1 + power * 0.5), 3 + more(4), dir, half);
    Vec2 middle = origin + dir * reach * 0.5 - Vec2(0, 8), far = origin + dir * reach * 0.6,
         near = origin + dir * reach * 0.4;
    bits(middle, r, "spark"_id, 8 + more(12), {reach * 1.5, reach * 3.5}, {0.15, 0.35}, 0, half * 2, dir.angle());
    bits(middle, r, "ember"_id, 8 + more(16), {20, 70}, {0.5, 0.9}, 50, half * 2, dir.angle());
    FxAtmos::motes(far, reach * 0.5, 10 + more(20), r, 1 + power, 34);
    FxAtmos::smoke(far, reach * 0.6, 4 + more(10), 0.6 + power * 0.6, FxAtmos::FIRE_SMOKE, 2);
    FxAtmos::dust(near, reach * 0.5, 6 + more(6), false, dir);
    if (power >= 0.5)
        FxRipple::spawn(near, reach * (1 + power * 0.6), 3 + power * 3, 0.45, r);
    flash(origin + dir * reach * 0.5, r, reach * (1.4 + power * 0.8), 1 + power * 0.6, 0.4 + power * 0.3);
}

void FxArt::bump(Vec2 at, Vec2 ground, Vec2 dir) {
    burst(at, "phys"_id, 18);
    chunks(ground, "rockbit"_id, 5, {30, 80}, {60, 120});
    bits(at, "phys"_id, "spark"_id, 8, {60, 160}, {0.12, 0.25}, 0, 2, dir.angle());
    dust(ground, 2, 5, dir);
    flash(ground, "phys"_id, 40, 0.8, 0.3);
}

// --- war cries and other skills of the berserker

void FxArt::shout(Actor* actor, Id r, double radius, int rings) {
    Vec2 feet = actor->global_position();
    for (double wait : {0.0, 0.1})
        play_on(actor, actor->center() - feet, tex(r, "shout"_id, 32, 32, 5), 5, 16, wait)->peak = -1;
    for (int k = 0; k < rings; k++)
        ring(feet, r, radius * (1 - k * 0.22), 10, k * 0.07);
    FxRipple::spawn(feet, radius * 1.2, 4, 0.5, r);
    FxAtmos::dust(feet, radius * 0.4, 8);
    FxAtmos::swirl(feet, radius * 0.5, 12, r, 1.5, -1, 0.1, 20);
    flash(feet, r, radius * 1.2, 0.9, 0.5);
}

void FxArt::scavenge_call(Actor* actor, double radius) {
    flare(actor->center(), "gold"_id, 14);
    ring(actor->global_position(), "gold"_id, radius, 8);
    flash(actor->global_position(), "gold"_id, 44, 0.7, 0.35);
}

void FxArt::scavenge_corpse(Vec2 pos, bool found) {
    Sfx::play("scavenge_rummage"_id, -2, 0.12);
    dust(pos, 2, 4);
    if (!found)
        return;
    Sfx::play("coins"_id, -4, 0.1);
    flare(pos - Vec2(0, 8), "gold"_id, 14, 0.05);
    bits(pos - Vec2(0, 4), "gold"_id, "ember"_id, 10, {10, 30}, {0.5, 0.9}, 70);
    flash(pos, "gold"_id, 32, 0.6, 0.35);
}

// --- marks and auras

void FxArt::armor_break(Actor* target) {
    play_on(target, target->center() - target->global_position(), tex("rage"_id, "armor_break"_id, 16, 16, 5), 5, 14,
            from(0, 0.08));
}

static void show_above_head(Actor* target, Id r) {
    play_on(target, {0, -target->body_height - 10}, FxArt::tex(r, "fear_mark"_id, 8, 16, 5), 5, 10, from(0, 0.1));
}
void FxArt::fear_mark(Actor* target) { show_above_head(target, "magic"_id); }
void FxArt::taunt_mark(Actor* target) { show_above_head(target, "rage"_id); }

void FxArt::unyield(Actor* actor) {
    Id gold = "gold"_id;
    Vec2 feet = actor->global_position();
    linger(play_on(actor, {0, -20}, tex(gold, "unyield"_id, 32, 48, 6), 6, 12), 1, 0.2);
    ring(feet, gold, 40);
    bits(feet - Vec2(0, 10), gold, "ember"_id, 12, {10, 40}, {0.6, 1}, 70);
    FxAtmos::swirl(feet, 22, 20, gold, 3, 0.4, 0.6, 50);
    FxAtmos::glints(feet, 22, 10, gold, 1, 40);
    flash(feet, gold, 72, 1.3, 0.6);
}

void FxArt::potion(Actor* actor) {
    Id blood = "blood"_id;
    Vec2 feet = actor->global_position();
    Sfx::play("potion"_id);
    play_on(actor, actor->center() - feet, tex(blood, "cast"_id, 24, 24, 4), 4, 12);
    bits(feet - Vec2(0, 10), blood, "ember"_id, 10, {5, 25}, {0.5, 0.8}, 60);
    FxAtmos::swirl(feet, 12, 8, blood, 3, 0.5, 0.2, 30);
    flash(feet, blood, 36, 0.6, 0.4);
}

void FxArt::level_up(Actor* actor) {
    Id gold = "gold"_id;
    Vec2 feet = actor->global_position();
    GameFeel::flash({1, 0.94, 0.7}, 0.12);
    linger(play_on(actor, {0, -56}, tex(gold, "pillar"_id, 56, 128, 9), 9, 16), 1, 0.06, 1.5);
    FxFill::rise(actor, {1, 0.95, 0.72});
    for (int k = 0; k < 3; k++)
        ring(feet, gold, 92 - k * 24, 8, k * 0.08);
    FxRipple::spawn(feet, 120, 5, 0.5, gold);
    dust_ring(feet, 10, 46);
    FxAtmos::dust(feet, 54, 12);
    FxAtmos::swirl(feet, 26, 26, gold, 4, 0.3, 0.8, 60);
    FxAtmos::glints(feet, 34, 14, gold, 1.2, 60);
    flash(feet, gold, 130, 1.1, 0.7);
}

void FxArt::proc(Actor* actor, Id r, bool big) {
    Id family = LIGHT.has(ramp(r)) ? ramp(r) : "phys"_id;
    Vec2 feet = actor->global_position();
    FxSheet* shine = play_on(actor, actor->center() - feet, tex(family, "cast"_id, 24, 24, 4), 4, big ? 14 : 18);
    shine->modulate.a = big ? 1 : 0.4f;  // the small effect plays often and mustn't hide the hero
    if (big)
        ring(feet, family, 34, 6, 0, 18);
    FxAtmos::motes(feet, 10, big ? 8 : 4, family, 0.2, 26, 4);
    flash(feet, family, big ? 52 : 34, big ? 0.9 : 0.6, 0.35);
}
