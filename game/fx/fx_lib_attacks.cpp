// Effects of `FxLib` for monsters' attacks and landings, and explosions.
#include "game/bodies/actor.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_layers.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/fx/in_air/fx_glow.h"
#include "game/fx/on_ground/fx_spikes.h"
#include "game/fx/strips/fx_slash.h"

using chance::from;

static constexpr ColorRamp VOID_RING{{0.98, 0.96, 1}, FxLib::VOID, {0.36, 0.24, 0.8}, FxLib::VOID_DARK};

static std::vector<Vec2> points_around(int count, double least, double most) {
    std::vector<Vec2> points;
    for (int i = 0; i < count; i++)
        points.push_back(chance::direction() * from(least, most));
    return points;
}

// --- monsters' attacks and landings

void FxLib::enemy_slam(Vec2 pos, double radius) {
    Sfx::play("enemy_slam"_id);
    glow(pos, radius * 0.8, GLOW_DANGER, true);
    parts::ring(pos, DANGER, {.from = 6, .to = radius, .frames = 5, .fill = 0.3, .echo = true});
    parts::cracks(pos, {.radius = radius * 0.85, .width = 2, .hold = 0.6});
    dust_ring(pos, 14, 6, 80);
    rocks(pos, points_around(n(6), 4, 12));
    GameFeel::shake(0.3);
}

void FxLib::enemy_cleave(Vec2 pos, Vec2 dir, double radius, double half_angle) {
    Sfx::play("enemy_cleave"_id);
    parts::ring(
        pos, DANGER,
        {.from = 10, .to = radius, .width = 6, .frames = 5, .fill = 0.3, .echo = true, .dir = dir, .half = half_angle});
    auto* slash = new FxSlash;
    slash->radius = radius * 0.8;
    slash->thickness = 9;
    slash->dir_angle = dir.angle();
    slash->clockwise = dir.x >= 0;
    slash->spread = half_angle * 2.4;
    slash->colors = DANGER;
    slash->glow = GLOW_DANGER;
    FxLayers::add_air(slash, pos - Vec2(0, 20));
    dust(pos + dir * radius * 0.5, 10, radius * 0.3, dir);
    GameFeel::shake(0.25);
}

void FxLib::leap_takeoff(Vec2 pos) {
    Sfx::play("leap_jump"_id);
    dust_ring(pos, 12, 4, 70);
    parts::ring(pos, PHYS, {.from = 3, .to = 18, .width = 2});
}

void FxLib::leap_land(Vec2 pos, double radius) {
    Sfx::play("leap_land"_id, 0, 0.04);
    Sfx::play("rock_spikes"_id, -4);
    GameFeel::flash({1, 0.95, 0.85}, 0.22);
    glow(pos, radius * 0.9, GLOW_PHYS, true);
    parts::ring(pos, PHYS, {.to = radius * 1.15, .width = 6, .frames = 6, .fps = 18, .fill = 0.22, .echo = true});
    parts::ring(pos, PHYS, {.to = radius * 0.8, .width = 3, .frames = 6, .fps = 18, .delay = 0.07});
    parts::cracks(pos, {.radius = radius, .count = 10, .width = 2, .hold = 1, .hot = 0.5});
    auto* spikes = new FxSpikes;
    for (int i = 0, k = n(9); i < k; i++)
        spikes->add(on_ground(TAU * i / k + from(-0.2, 0.2), 0.6) * radius * from(0.55, 0.85), from(9, 15), from(3, 4),
                    from(0.03, 0.08));
    FxLayers::add_air(spikes, pos);
    dust_ring(pos, 22, radius * 0.3, 110);
    dust(pos, 12, radius * 0.4);
    rocks(pos, points_around(n(14), 4, radius * 0.5), {}, 1.2);
}

void FxLib::bone_spikes(Vec2 pos, double radius) {
    Sfx::play("bone_spike"_id, -5, 0.15);
    auto* spikes = new FxSpikes;
    spikes->bone = true;
    for (int i = n(5); i > 0; i--)
        spikes->add(on_ground(chance::angle(), 0.6) * radius * from(0, 0.7), from(14, 26), from(3, 4), from(0, 0.05));
    FxLayers::add_air(spikes, pos);
    dust(pos, 6, radius * 0.4);
}

void FxLib::ice_pillars(Vec2 pos, double radius) {
    auto* spikes = new FxSpikes;
    spikes->ice = true;
    for (int i = 0, k = std::max(int(radius / 6), 4); i < k; i++)
        spikes->add(on_ground(TAU * i / k + from(-0.15, 0.15), 0.55) * radius, from(14, 22), from(2, 3), 0.012 * i);
    FxLayers::add_air(spikes, pos);
    glow(pos, radius * 0.5, ICE, true);
}

void FxLib::chains_break(Vec2 pos) {
    Sfx::play("brute_chain"_id);
    auto* links = parts::particles(pos, {.gravity = 420, .drag = 1.5});
    for (int i = n(16); i > 0; i--)
        links->emit({0, -20}, chance::direction() * from(60, 150), from(0.7, 1), {0.62, 0.62, 0.66}, {0.35, 0.35, 0.4},
                    2, from(80, 180));
    dust_ring(pos, 16, 10, 90);
    GameFeel::shake(0.5);
}

void FxLib::rally(Actor* actor, double radius, Color color) {
    parts::ring(actor->global_position(), {color.lightened(0.5), color, color.darkened(0.3), color.darkened(0.6)},
                {.from = 8, .to = radius, .width = 3, .frames = 6, .fps = 16, .echo = true});
    glow(actor->center(), 16, color)->grow = 1.8;
}

// --- bursts

// An explosion in the colours of an element. Its widest ring ends at `radius`.
static void blast(Vec2 pos, double radius, Id elem, const ColorRamp& colors, double glow_share, Color glow) {
    FxLib::glow(pos - Vec2(0, 8), radius * glow_share, glow);
    FxArt::ring(pos, elem, radius * 0.9);
    FxArt::ring(pos, elem, radius * 0.55, 4, 0.05);
    FxArt::burst(pos - Vec2(0, 12), FxArt::ramp(elem), 15, 0, true);
    parts::ring(pos, colors, {.from = 6, .to = radius, .frames = 5, .fps = 18, .fill = 0.3, .echo = true});
}

void FxLib::fire_burst(Vec2 pos, double radius) {
    Sfx::play("fire_burst"_id, 0, 0.1);
    GameFeel::shake(0.35);
    blast(pos, radius, "fire", FIRE_RING, 0.8, {1, 0.55, 0.2});
    sparks(pos - Vec2(0, 6), UP, 16, PI, {70, 200});
    dust_ring(pos, 12, 6, 80);
}

void FxLib::shock_burst(Vec2 pos, double radius) {
    Sfx::play("spark_crack"_id, 0, 0.1);
    GameFeel::shake(0.35);
    blast(pos, radius, "magic", VOID_RING, 0.8, VOID);
    void_puff(pos - Vec2(0, 6), 16);
}

void FxLib::toad_burst(Vec2 pos, double radius) {
    Sfx::play("corpse_explode"_id, 0, 0.1);
    GameFeel::shake(0.3);
    blast(pos, radius, "toxic", {{0.85, 1, 0.7}, {0.45, 0.85, 0.35}, {0.2, 0.5, 0.3}, {0.1, 0.28, 0.2}}, 0.7,
          {0.4, 1, 0.5});
    splash(pos, 1.4);
}

void FxLib::corpse_explode(Vec2 pos, double radius) {
    Sfx::play("corpse_explode"_id, 0, 0.1);
    GameFeel::shake(0.35);
    blast(pos, radius, "blood", {{1, 0.6, 0.55}, BLOOD, {0.55, 0.06, 0.08}, BLOOD_DARK}, 0.7, {1, 0.25, 0.2});
    auto* gobs = parts::particles(pos, {.gravity = 380, .drag = 1.5});
    for (int i = 0, k = n(26); i < k; i++)
        gobs->emit({0, -8}, chance::direction() * from(40, 130), from(0.5, 0.8), BLOOD, BLOOD_DARK, i % 2 ? 1 : 2,
                   from(60, 160));
    parts::cracks(pos, {.radius = radius * 0.7, .count = 8, .width = 2, .hold = 1.2, .color = BLOOD_DARK});
}

void FxLib::frost_burst(Vec2 pos, double radius) {
    glow(pos - Vec2(0, 8), radius * 0.4, ICE);
    auto* shards = parts::particles(pos - Vec2(0, 4), {.additive = true, .air = true});
    for (int i = 0, k = n(22); i < k; i++) {
        Vec2 e = on_ground(TAU * i / k + from(-0.1, 0.1));
        shards->emit(e * 6, e * radius * from(2, 3.2), from(0.25, 0.4), i % 3 ? ICE : Color(0.92, 1, 1), ICE_DARK);
    }
}

void FxLib::fire_pop(Vec2 pos, double radius) {
    glow(pos - Vec2(0, 8), radius * 0.6, FIRE);
    auto* fire = parts::particles(pos - Vec2(0, 6), {.drag = 5, .additive = true, .air = true});
    for (int i = 0, k = n(12); i < k; i++) {
        double a = chance::angle();
        fire->emit(on_ground(a) * from(0, radius * 0.3), Vec2::from_angle(a) * from(30, 90) + Vec2(0, -20),
                   from(0.2, 0.4), i % 3 ? FIRE : Color(1, 0.9, 0.5), FIRE_DARK, i % 4 ? 1 : 2);
    }
}

void FxLib::meteor_impact(Vec2 pos, double radius) {
    glow(pos - Vec2(0, 10), radius, FIRE);
    parts::ring(pos, FIRE_RING,
                {.from = 6, .to = radius * 1.1, .width = 6, .frames = 6, .fps = 16, .fill = 0.4, .echo = true});
    sparks(pos - Vec2(0, 6), UP, 20, PI, {80, 240});
    fire_pop(pos, radius);
    dust_ring(pos, 14, radius * 0.5, 90);
}

void FxLib::flame_cone(Vec2 origin, Vec2 dir, double reach, double half) {
    auto* fire = parts::particles(origin, {.drag = 2.5, .additive = true, .air = true});
    constexpr Color YELLOW{1, 0.92, 0.55}, RED{1, 0.35, 0.08}, COLORS[] = {YELLOW, RED, FIRE, RED};
    for (int i = 0, k = n(14); i < k; i++)
        fire->emit({}, Vec2::from_angle(dir.angle() + from(-half, half) * 0.8) * reach / 0.3 * from(0.6, 1),
                   from(0.22, 0.32), COLORS[i % 4], FIRE_DARK, i % 3 ? 1 : 2);
    glow(origin + dir * reach * 0.4, reach * 0.3, FIRE);
}

void FxLib::spirit_burst(Vec2 pos, double radius) {
    glow(pos - Vec2(0, 8), radius * 0.6, {0.55, 0.95, 0.7});
    parts::ring(pos, {{0.95, 1, 0.95}, {0.6, 0.95, 0.75}, {0.25, 0.55, 0.4}, {0.12, 0.3, 0.2}},
                {.to = radius, .width = 3, .frames = 5, .fps = 18});
    sparks(pos - Vec2(0, 6), UP, 10, PI, {50, 140});
}

void FxLib::bone_burst(Vec2 pos, double radius) {
    glow(pos - Vec2(0, 8), radius * 0.5, {0.85, 0.95, 0.8});
    parts::ring(pos, {{1, 1, 0.95}, BONE, BONE_DARK, {0.3, 0.3, 0.25}},
                {.to = radius, .width = 4, .frames = 5, .fps = 18, .echo = true});
    auto* bones = parts::particles(pos - Vec2(0, 6), {.gravity = 320, .drag = 3, .air = true});
    for (int i = 0, k = n(16); i < k; i++)
        bones->emit({}, chance::direction() * from(50, 130), from(0.35, 0.6), BONE, BONE_DARK, i % 3 ? 1 : 2,
                    from(50, 120));
}

void FxLib::static_field(Vec2 pos, double radius) {
    glow(pos - Vec2(0, 8), 18, VOID);
    parts::ring(pos, VOID_RING, {.from = 10, .to = radius, .width = 2, .frames = 6, .fps = 18, .echo = true});
    for (int i = n(6); i > 0; i--)
        sparks(pos + on_ground(chance::angle()) * radius * from(0.5, 1), UP, 3, PI, {40, 100});
}

void FxLib::blink(Vec2 pos) {
    void_puff(pos, 12);
    glow(pos, 12, {0.8, 0.7, 1});
}

void FxLib::curse_ring(Vec2 pos, double radius, Color color) {
    parts::ring(pos, {color.lightened(0.5), color, color.darkened(0.4), color.darkened(0.7)},
                {.from = radius, .to = 4, .width = 2, .frames = 6, .fps = 16});
    glow(pos, radius * 0.5, color, true);
}
