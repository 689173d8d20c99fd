// Effects of `FxArt` for explosions, elemental deaths, ice, casting, summoning and souls.
#include "game/bodies/actor.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_shards.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_layers.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/fx_ripple.h"
#include "game/fx/strips/fx_hold_sheet.h"
#include "game/fx/strips/fx_scatter.h"

using chance::from;

// clang-format off
const ElemTable<Id> FxArt::CURSE_RAMP("magic", {
    {"amplify",   "rage"},
    {"decrepify", "phys"},
    {"thirst",    "blood"},
    {"reanimate", "spirit"},
    {"terror",    "magic"},
});
// clang-format on

// --- ice

void FxArt::shatter(Vec2 at, Vec2 ground, int count) {
    double high = std::max(ground.y - at.y, 0.f);
    icebits(ground, high, count);
    burst(at, "cold"_id, 18);
    if (FxAtmos::spare()) {
        FxAtmos::mist(ground, 14, 3, FxAtmos::FROST, 0.1, 1.6);
        FxAtmos::glints(ground, 12, count / 2, "cold"_id, 0.6, high + 6);
        FxAtmos::snow(ground, 12, count / 2);
    }
    flash(ground, "cold"_id, 36, 0.7, 0.3);
}

void FxArt::nova(Vec2 pos, double radius) {
    auto* spikes = new FxScatter;
    spikes->texture = tex("cold"_id, "nova_spike"_id, 12, 20, 6);
    spikes->frames = 6;
    spikes->fps = 14;
    spikes->additive = false;
    linger(spikes, 2, 0.45, 1.6);
    for (int k = 0; k < 3; k++) {  // the spikes of the middle ring are shifted by half their distance
        double r = radius * (0.36 + 0.31 * k);
        for (int i = 0, m = std::clamp(int(TAU * r * 0.75 / 16), 6, 26); i < m; i++)
            spikes->add(on_ground(TAU * (i + 0.5 * (k % 2)) / m + from(-0.08, 0.08)) * r - Vec2(0, 9),
                        k * 0.07 + from(0, 0.02), chance::coin());
    }
    FxLayers::add_air(spikes, pos);
    FxAtmos::mist(pos, radius * 1.1, 12, FxAtmos::FROST, 0.4, 2.8);
    FxAtmos::glints(pos, radius, 18, "cold"_id, 1.6, 24);
    FxAtmos::snow(pos, radius, 20, 0.8);
}

void FxArt::pillars(Vec2 pos, double radius, double hold) {
    for (int i = 0, m = std::clamp(int(TAU * radius * 0.75 / 13), 6, 22); i < m; i++) {
        double a = TAU * i / m + from(-0.06, 0.06);
        auto* pillar = new FxHoldSheet;
        pillar->texture = tex("cold"_id, "ice_pillar"_id, 16, 32, 9);
        pillar->frames = 9;
        pillar->fps = 16;
        pillar->additive = false;
        pillar->loop_from = pillar->loop_to = 4;
        pillar->delay = i * 0.012;
        pillar->hold = hold + i * 0.02;
        pillar->flip_x = chance::coin();
        Vec2 at = (pos + on_ground(a) * radius - Vec2(0, 15)).round();
        // Pillars above `pos` on the screen are drawn behind the actors, those below `pos` in front of them.
        if (std::sin(a) < 0)
            FxLayers::add_ground(pillar, at);
        else
            FxLayers::add_air(pillar, at);
    }
    hold_light(pos, "cold"_id, radius * 1.6, 0.8, hold);
    FxAtmos::mist(pos, radius * 1.2, 6 + int(hold * 3), FxAtmos::FROST, hold * 0.8, 2.4);
    FxAtmos::glints(pos, radius * 1.1, 6 + int(hold * 6), "cold"_id, hold, 30);
}

// --- deaths

void FxArt::death(Actor* monster, Id elem) {
    Vec2 center = monster->center(), feet = monster->global_position();
    double high = monster->body_height;
    if (elem == "cold"_id) {
        Sfx::play("ice_shatter"_id, -4, 0.15);
        shatter(center, feet, 14);
    } else if (elem == "fire"_id) {
        burst(center, elem, 16);
        bits(center, elem, "ember"_id, 14, {10, 40}, {0.5, 0.9}, 70);
        if (FxAtmos::spare()) {
            FxAtmos::smoke(feet, 12, 8, 0.8, FxAtmos::FIRE_SMOKE, high * 0.6);
            FxAtmos::smolder(feet, 10, 1.2);
        }
        flash(feet, elem, 40, 0.8, 0.4);
    } else if (elem == "light"_id) {
        zaps(center, elem, 3, 10);
        bits(center, elem, "spark"_id, 10, {80, 200}, {0.15, 0.3});
        if (FxAtmos::spare())
            FxAtmos::smoke(feet, 10, 3, 0.3, FxAtmos::HAZE[elem], high * 0.5);
        flash(feet, elem, 40, 0.9, 0.3);
    } else {
        bits(center, elem, "ember"_id, 10, {5, 30}, {0.4, 0.8}, 60);
        if (FxAtmos::spare()) {
            FxAtmos::motes(feet, 8, 8, elem, 0.5, 26, high * 0.4);
            if (FxAtmos::HAZE.has(ramp(elem)))
                FxAtmos::mist(feet, 12, 2, FxAtmos::HAZE[ramp(elem)], 0.1, 1.4);
        }
        flash(feet, elem, 32, 0.6, 0.3);
    }
}

void FxArt::collapse(Actor* minion, Vec2 dir, Color tint) {
    Sfx::play("kill_shatter"_id, 0, 0.15);
    FxShards::burst(minion, dir, 0.45, tint);
    chunks(minion->global_position(), "bone"_id, 5, {20, 60}, {50, 100});
    dust(minion->global_position(), 2, 4, dir);
}

// --- blasts

void FxArt::explode(Vec2 pos, double radius, Id elem, int tier) {
    static const ElemTable<Id> CRACKS({}, {{"fire", "fire"},
                                           {"light", "light"},
                                           {"magic", "light"},
                                           {"bone", "stone"},
                                           {"phys", "stone"},
                                           {"rage", "fire"}});
    Id family = ramp(elem);
    linger(burst(pos - Vec2(0, 14), family, 15, 0, true), 1, 0.06 + tier * 0.06);
    for (int i = 0; i < tier * 2; i++)
        burst(pos + on_ground(chance::angle()) * radius * from(0.45, 0.7) - Vec2(0, 10), family, 16, 0.06 + i * 0.05)
            ->flip_x = chance::coin();
    ring(pos, elem, radius, 6, 0, 18);
    if (tier >= 1)
        ring(pos, elem, radius * 1.2, radius * 0.3, 0.07, 15);
    bits(pos - Vec2(0, 10), elem, "spark"_id, 10 + tier * 8, {radius * 2, radius * 4}, {0.18, 0.35});
    Vec2 heart = pos - Vec2(0, 8);
    if (elem == "fire"_id) {
        bits(heart, elem, "ember"_id, 8 + tier * 6, {10, 40}, {0.6, 1.1}, 60);
        scorch(pos);
    } else if (elem == "cold"_id) {
        icebits(pos, 10, 8 + tier * 5, {radius, radius * 2});
        scorch(pos, "frost"_id, 1.6);
    } else if (elem == "light"_id) {
        zaps(heart, elem, 3 + tier * 2, radius * 0.8);
    } else if (elem == "magic"_id) {
        zaps(heart, elem, 2 + tier, radius * 0.6);
    } else if (elem == "bone"_id || elem == "spirit"_id) {
        chunks(pos, "bone"_id, 5 + tier * 3, {40, 110}, {80, 150});
    } else if (elem == "blood"_id) {
        scorch(pos, "blood"_id, 1.2);
    }
    if (tier >= 2 && CRACKS.has(elem))
        cracks(pos, CRACKS[elem], radius);
    FxAtmos::aftermath(pos, radius, elem, tier);
    if (tier >= 2)
        FxRipple::spawn(pos, radius * 1.8, 6, 0.65, elem);
    flash(pos, elem, radius * (tier >= 2 ? 2 : 1.6), 1 + tier * 0.2, 0.55 + tier * 0.15);
}

void FxArt::static_field(Vec2 pos, double radius) {
    explode(pos, radius, "light"_id, 2);
    auto* run = new FxScatter;  // lightning arcs that flash up one after the other along the edge
    run->texture = tex("light"_id, "zap"_id, 16, 16, 3);
    run->frames = 3;
    run->fps = 20;
    linger(run, 0, 0.06);
    for (int i = 0, m = std::clamp(int(TAU * radius * 0.75 / 24), 8, 24); i < m; i++)
        run->add(on_ground(TAU * i / m + from(-0.1, 0.1)) * radius * from(0.85, 1.05) - Vec2(0, 6), 0.05 + i * 0.25 / m,
                 chance::coin());
    FxLayers::add_air(run, pos);
    FxAtmos::crackle(pos, radius * 1.05, 30, "light"_id, 1.4, 10);
}

void FxArt::meteor_impact(Vec2 pos, double radius) {
    Id fire = "fire"_id;
    linger(sheet(tex(fire, "meteor_impact"_id, 96, 72, 8), 8, pos - Vec2(0, 22), false, 14, false), 1, 0.2);
    for (int i = 0; i < 3; i++)
        burst(pos + on_ground(TAU * i / 3 + from(-0.4, 0.4)) * radius * 0.6 - Vec2(0, 12), fire, 16, 0.08 + i * 0.06,
              true)
            ->flip_x = i == 1;
    scorch(pos, "crater"_id, 2);
    ring(pos, fire, radius * 1.15, 8, 0, 18);
    ring(pos, fire, radius * 1.5, radius * 0.4, 0.1, 14);
    chunks(pos, "rockbit"_id, 10, {40, 120}, {90, 170});
    bits(pos - Vec2(0, 12), fire, "spark"_id, 24, {radius * 2.5, radius * 5}, {0.2, 0.4});
    bits(pos - Vec2(0, 10), fire, "ember"_id, 22, {10, 60}, {0.8, 1.4}, 70);
    FxAtmos::bloom(pos, radius * 1.2, fire, 2);
    FxAtmos::smoke(pos, radius * 1.1, 30, 1.4, FxAtmos::FIRE_SMOKE, 14, 0.3);
    FxAtmos::motes(pos, radius, 30, fire, 1.6, 40);
    FxAtmos::streaks(pos, 18, fire, {radius * 2.5, radius * 4.5});
    FxAtmos::dust(pos, radius * 1.1, 16);
    FxRipple::spawn(pos, radius * 2.2, 7, 0.7, fire);
    flash(pos, fire, radius * 2.2, 1.7, 0.9);
}

void FxArt::corpse_burst(Vec2 pos, double radius) {
    Id toxic = "toxic"_id;
    linger(sheet(tex(toxic, "corpse_burst"_id, 96, 80, 8), 8, pos - Vec2(0, 16), false, 15, false), 1, 0.2);
    for (int i = 0; i < 2; i++)
        burst(pos + on_ground(PI * i + from(-0.6, 0.6)) * radius * 0.55 - Vec2(0, 12), toxic, 16, 0.07 + i * 0.07, true)
            ->flip_x = i == 1;
    ring(pos, toxic, radius, 6, 0, 20);
    ring(pos, toxic, radius * 1.25, radius * 0.35, 0.08, 15);
    chunks(pos - Vec2(0, 6), "gore"_id, 8, {50, 130}, {100, 180});
    chunks(pos - Vec2(0, 6), "bone"_id, 6, {50, 130}, {110, 190});
    bits(pos - Vec2(0, 10), toxic, "spark"_id, 22, {radius * 2.2, radius * 4.5}, {0.2, 0.4});
    bits(pos - Vec2(0, 8), toxic, "ember"_id, 18, {5, 35}, {0.9, 1.5}, 80);
    scorch(pos, "stain"_id, 1.2);
    FxAtmos::bloom(pos, radius * 1.1, toxic, 2);
    FxAtmos::blood(pos, radius * 0.8, 8);
    FxAtmos::smoke(pos, radius * 0.9, 16, 0.8, FxAtmos::HAZE[toxic], 6, 0.25);
    FxAtmos::mist(pos, radius * 1.2, 12, FxAtmos::HAZE[toxic], 0.6, 3);
    FxAtmos::motes(pos, radius, 24, "spirit"_id, 1.6, 30);
    FxRipple::spawn(pos, radius * 2, 6, 0.6, toxic);
    flash(pos, toxic, radius * 2, 1.8, 0.8);
}

// --- spells

void FxArt::cast(Actor* hero, Id elem, bool big) {
    Vec2 hand = hero->global_position() + Vec2(hero->facing * 10, -16);
    sheet(tex(ramp(elem), "cast"_id, 24, 24, 4), 4, hand, false, 18);
    FxAtmos::swirl(hand + Vec2(0, 8), big ? 16 : 10, big ? 12 : 6, elem, 4, 1, 0.05, 10);
    flash(hero->global_position(), elem, big ? 64 : 40, big ? 1 : 0.7, big ? 0.45 : 0.3);
}

void FxArt::blink(Vec2 feet, bool reverse) {
    Id magic = "magic"_id;
    sheet(tex(magic, "blink"_id, 24, 48, 6), 6, feet - Vec2(0, 23), false, 18)->reverse = reverse;
    bits(feet - Vec2(0, 12), magic, "ember"_id, 8, {10, 40}, {0.4, 0.7}, 60);
    FxAtmos::swirl(feet, 18, 16, magic, 5, reverse ? -0.8 : 1, 0.1, 40);
    FxAtmos::mist(feet, 14, 3, FxAtmos::HAZE[magic], 0.1, 1.2);
    flash(feet, magic, 48, 1, 0.35);
}

void FxArt::flame_jet(Vec2 origin, Vec2 dir, double reach, double half) {
    Id fire = "fire"_id;
    auto aim = [&](double share) { return Vec2::from_angle(dir.angle() + from(-half, half) * share); };
    for (int i = 0; i < 5; i++) {
        Vec2 d = aim(0.7), start = origin + d * 4, end = origin + d * reach * from(0.7, 1);
        FxSheet* puff = sheet(tex(fire, "flame_puff"_id, 20, 16, 6), 6, start.round(), false, 15, false, i * 0.04);
        puff->flip_x = d.x < 0;
        puff->angle = (d.x < 0 ? -d : d).angle();
        puff->flip_y = chance::coin();
        puff->tween("fly"_id).wait(i * 0.04).value(
            start, end, 0.4, [puff](Vec2 at) { puff->set_position(at.round()); }, Ease::OUT_QUAD);
    }
    if (chance::coin())
        burst(origin + aim(0.6) * reach * from(0.7, 0.95), fire, 18, 0.1)->flip_x = chance::coin();
    Vec2 middle = origin + dir * reach * 0.5;
    bits(middle, fire, "spark"_id, 4, {reach * 1.5, reach * 3}, {0.15, 0.3}, 0, half * 1.4, dir.angle());
    bits(middle, fire, "ember"_id, 4, {10, 40}, {0.3, 0.6}, 50, half * 2, dir.angle());
    FxAtmos::Emit core = FxAtmos::make(origin, true);
    for (int i = 0, k = FxAtmos::n(6); i < k; i++) {
        Vec2 d = aim(0.6);
        core.add(FxAtmos::FLARE, d * 3, d * reach * from(2, 2.8), from(0.3, 0.45), 2, from(5, 9), FxAtmos::FIRE_FLARE,
                 i * 0.03, 0, from(4, 14), 10, 3.5);
    }
    Vec2 end = origin + Vec2(0, 11) + dir * reach * 0.85;
    FxAtmos::smoke(end, reach * 0.3, 3, 0.2, FxAtmos::FIRE_SMOKE, 10);
    FxAtmos::motes(end, reach * 0.25, 3, fire, 0.2, 34, 8);
}

// --- summons and souls

void FxArt::raise(Vec2 feet, Id r) {
    linger(sheet(tex(r, "raise"_id, 24, 32, 7), 7, feet - Vec2(0, 15), false, 14), 3, 0.15);
    bits(feet - Vec2(0, 6), r, "ember"_id, 8, {5, 25}, {0.5, 0.9}, 60);
    FxAtmos::mist(feet, 14, 4, FxAtmos::HAZE[FxAtmos::HAZE.has(r) ? r : "spirit"_id], 0.2, 1.8);
    FxAtmos::motes(feet, 10, 10, r, 0.6, 30);
    flash(feet, r, 44, 0.9, 0.4);
}

void FxArt::golem_rise(Vec2 feet) {
    scorch(feet, "crater_stone"_id, 2.5);
    explode(feet, 28, "bone"_id, 1);
    chunks(feet, "rockbit"_id, 8, {40, 100}, {90, 150});
    dust_ring(feet, 6, 26);
}

void FxArt::wisp(Vec2 from_, Actor* to, Id r) {
    auto* soul = new FxSheet;
    soul->texture = tex(r, "wisp"_id, 9, 9, 4);
    soul->loop = true;
    soul->fps = 12;
    FxLayers::add_air(soul, from_.round());
    Ref<Actor> goal = to;
    soul->tween("fly"_id)
        .to(0.45,
            [soul, goal, from_](double k) {
                if (goal)
                    soul->set_position((from_.lerp(goal->center(), k * k) - Vec2(0, std::sin(k * PI) * 18)).round());
            })
        .call([soul, goal, r] {
            if (goal && !goal->dead)
                bits(goal->center(), r, "ember"_id, 3, {10, 30}, {0.2, 0.4}, 30);
            soul->queue_free();
        });
}
