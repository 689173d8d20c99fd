#include "game/fx/fx_art.h"

#include "engine/files/files.h"
#include "game/bodies/actor.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_bits.h"
#include "game/fx/fx_layers.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_spell.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/fx_light.h"
#include "game/fx/on_ground/fx_sigil.h"
#include "game/fx/strips/fx_ring_sheet.h"
#include "game/fx/strips/fx_scatter.h"
#include "game/fx/strips/fx_sheet.h"
#include "game/ground/ground.h"

#include <unordered_map>

using chance::from;

// clang-format off
const ElemTable<Color> FxArt::LIGHT(WHITE, {
    {"fire",   {1, 0.62, 0.25}},
    {"cold",   {0.6, 0.88, 1}},
    {"light",  {0.8, 0.7, 1}},
    {"magic",  {0.86, 0.55, 1}},
    {"spirit", {0.55, 0.95, 0.7}},
    {"bone",   {0.85, 0.95, 0.8}},
    {"toxic",  {0.45, 1, 0.3}},
    {"blood",  {0.9, 0.2, 0.15}},
    {"phys",   {1, 0.92, 0.75}},
    {"rage",   {1, 0.5, 0.25}},
    {"gold",   {1, 0.85, 0.4}},
});
// clang-format on

// --- strips

Id FxArt::ramp(Id elem) {
    if (elem == "bone"_id)
        return "phys"_id;
    return elem == "poison"_id ? "toxic"_id : elem;
}

Texture FxArt::tex(Id r, Id name, int w, int h, int frames) {
    struct Known {
        Id r, name;
        Texture strip;
    };
    static auto* all = new std::unordered_multimap<uint32_t, Known>;
    uint32_t key = r.hash() * 31 + name.hash() + uint32_t(w * 4099 + h * 67 + frames);
    auto [first, last] = all->equal_range(key);
    for (auto it = first; it != last; ++it)
        if (it->second.r == r && it->second.name == name)
            return it->second.strip;
    std::string file = (r ? r.text() + "_" : "") + name.text() + "_" + std::to_string(w) + "x" + std::to_string(h) +
                       "_" + std::to_string(frames);
    return all->insert({key, {r, name, Texture::load("assets/fx/" + file + ".png")}})->second.strip;
}

void FxArt::prewarm() {
    for (const std::string& file : files::list("assets/fx"))
        Texture::load("assets/fx/" + file);
}

// --- lights

static FxLight* light(Id elem, double radius, double energy, FxLight::Mode curve, double life) {
    auto* light = new FxLight;
    light->color = FxArt::LIGHT[elem];
    light->radius = radius;
    light->energy = energy;
    light->curve = curve;
    light->life = life;
    return light;
}

FxLight* FxArt::flash(Vec2 pos, Id elem, double radius, double energy, double life) {
    return FxLayers::add_ground(light(elem, radius, energy, FxLight::FLASH, life * LIGHT_LINGER), pos);
}

FxLight* FxArt::follow(Node2D* node, Id elem, double radius, double energy, double flick, Vec2 offset, double life) {
    FxLight* made = light(elem, radius, energy, FxLight::FOLLOW, life);
    made->flicker = flick;
    made->follow = node;
    made->follow_offset = offset;
    return FxLayers::add_ground(made, node->global_position() + offset);
}

FxLight* FxArt::hold_light(Vec2 pos, Id elem, double radius, double energy, double seconds) {
    return FxLayers::add_ground(light(elem, radius, energy, FxLight::FOLLOW, seconds), pos);
}

FxLight* FxArt::grow(Vec2 pos, Id elem, double radius, double energy, double life) {
    return FxLayers::add_ground(light(elem, radius, energy, FxLight::GROW, life), pos);
}

// --- building blocks

void FxArt::_linger(Fx* fx, int peak, double hold, double tail) {
    fx->peak = peak;
    fx->peak_hold = hold * HOLD_GAIN;
    fx->tail = tail;
}

FxSheet* FxArt::sheet(const Texture& strip, int frames, Vec2 pos, bool ground, double fps, bool additive, double wait) {
    FxSheet* sheet = FxSheet::spawn(strip, frames, pos, ground, fps, additive, wait);
    return frames >= 3 ? linger(sheet, 1) : sheet;
}

FxSheet* FxArt::flare(Vec2 at, Id r, double fps, double wait) {
    FxSheet* star = sheet(tex(r, "flare"_id, 24, 24, 4), 4, at, false, fps, true, wait);
    star->flip_x = chance::coin();
    return star;
}

FxSheet* FxArt::burst(Vec2 at, Id r, double fps, double wait, bool big) {
    return big ? sheet(tex(r, "burst"_id, 48, 48, 7), 7, at, false, fps, false, wait)
               : sheet(tex(r, "burst_s"_id, 32, 32, 5), 5, at, false, fps, false, wait);
}

FxRingSheet* FxArt::ring(Vec2 pos, Id elem, double r1, double r0, double delay, double fps, bool inward) {
    auto* ring = new FxRingSheet;
    ring->texture = tex(ramp(elem), "ring_arc"_id, 24, 8, 5);
    ring->frames = 5;
    ring->fps = fps;
    ring->r0 = r0;
    ring->r1 = r1;
    ring->delay = delay;
    ring->inward = inward;
    return FxLayers::add_ground(linger(ring, 2, 0, RING_TAIL), pos);
}

FxBits* FxArt::bits(Vec2 pos, Id elem, Id kind, int count, Vec2 speed, Vec2 life, double up, double spread,
                    double dir) {
    auto* bits = new FxBits;
    if (kind == "ember"_id) {
        bits->texture = tex(ramp(elem), kind, 3, 3, 3);
        bits->drag = 1.6;
        bits->lift = up;
    } else if (kind == "spark"_id) {
        bits->texture = tex(ramp(elem), kind, 6, 3, 3);
        bits->drag = 5;
        bits->align = true;
    }
    for (int i = FxLib::n(count); i > 0; i--)
        bits->emit({from(-3, 3), from(-3, 3)}, on_ground(dir + from(-spread / 2, spread / 2), 0.6) * from(speed),
                   from(life) * BITS_LINGER, 0, from(0, 0.05));
    return FxLayers::add_air(bits, pos);
}

FxBits* FxArt::chunks(Vec2 pos, Id name, int count, Vec2 speed, Vec2 up, Vec2 life) {
    auto* chunks = new FxBits;
    chunks->texture = tex({}, name, 5, 5, 2);
    chunks->frames = 2;
    chunks->additive = false;
    chunks->gravity = 420;
    chunks->drag = 1.2;
    chunks->spin = 9;
    for (int i = FxLib::n(count); i > 0; i--)
        chunks->emit({from(-4, 4), from(-2, 2)}, on_ground(chance::angle(), 0.6) * from(speed),
                     from(life) * BITS_LINGER, from(up));
    return FxLayers::add_air(chunks, pos);
}

FxBits* FxArt::icebits(Vec2 ground, double height, int count, Vec2 speed) {
    auto* crumbs = new FxBits;
    crumbs->texture = tex("cold"_id, "icebit"_id, 4, 4, 2);
    crumbs->frames = 2;
    crumbs->gravity = 380;
    crumbs->drag = 1.5;
    crumbs->bounce = 0.35;
    for (int i = FxLib::n(count); i > 0; i--)
        crumbs->emit({from(-3, 3), from(-2, 2)}, on_ground(chance::angle(), 0.6) * from(speed),
                     from(0.5, 0.8) * BITS_LINGER, from(60, 140), 0, height);
    return FxLayers::add_air(crumbs, ground);
}

void FxArt::_puff(Vec2 from_, Vec2 to, bool ground, double seconds, double wait) {
    FxSheet* puff = sheet(tex(Ground::here().snowy() ? "snow"_id : "dust"_id, "smoke"_id, 16, 16, 6), 6, from_.round(),
                          ground, from(10, 13), false, wait);
    puff->flip_x = chance::coin();
    puff->tween("drift"_id)
        .value(
            from_, to, seconds, [puff](Vec2 at) { puff->set_position(at.round()); }, Ease::OUT_QUAD);
}

void FxArt::dust(Vec2 pos, int count, double spread, Vec2 push) {
    if (FxAtmos::spare())
        FxAtmos::dust(pos, spread + 6, count * 2, false, push);
    for (int i = FxLib::n(count); i > 0; i--) {
        Vec2 e = on_ground(chance::angle()), start = pos + e * from(0, spread) - Vec2(0, 6);
        _puff(start, start + e * from(4, 10) + push * 12 - Vec2(0, 6), true, 0.5, from(0, 0.06));
    }
}

void FxArt::dust_ring(Vec2 pos, int count, double radius) {
    FxAtmos::dust(pos, radius, count * 2);
    for (int i = 0, k = std::max(FxLib::n(count), 3); i < k; i++) {
        Vec2 d = on_ground(TAU * i / k + from(-0.2, 0.2)) * radius;
        _puff(pos + d * 0.5 - Vec2(0, 6), pos + d - Vec2(0, 8));
    }
}

FxSheet* FxArt::scorch(Vec2 pos, Id name, double fps) {
    bool crater = name.text().starts_with("crater");
    int frames = crater ? 5 : 4;
    Texture strip = crater ? tex({}, name, 64, 24, frames) : tex({}, name, 48, 24, frames);
    FxSheet* mark = sheet(strip, frames, pos, true, fps / MARK_LINGER, false);
    mark->peak = -1;
    Fx::lay_beneath(mark);
    return mark;
}

FxSigil* FxArt::sigil(Vec2 pos, Id elem, double radius, double life, int spin) {
    auto* sigil = new FxSigil;
    sigil->texture = tex(ramp(elem), "sigil_arc"_id, 24, 8, 4);
    sigil->fps = 12;
    sigil->radius = radius;
    sigil->life = life * SIGIL_LINGER;
    sigil->spin = spin;
    FxAtmos::motes(pos, radius, int(4 + radius * 0.25), elem, sigil->life * 0.7, 18, 0);
    return FxLayers::add_ground(sigil, pos);
}

FxScatter* FxArt::zaps(Vec2 at, Id r, int count, double spread, double wait) {
    auto* zaps = new FxScatter;
    zaps->texture = tex(r, "zap"_id, 16, 16, 3);
    zaps->frames = 3;
    zaps->fps = 20;
    FxLayers::add_air(linger(zaps, 0, 0.04), at);
    zaps_add(zaps, at, count, spread, wait);
    if (count > 0)
        FxAtmos::crackle(at + Vec2(0, 8), spread + 6, count * 3, r, 0.35 + wait, 14);
    return zaps;
}

void FxArt::zaps_add(FxScatter* zaps, Vec2 at, int count, double spread, double wait) {
    if (count <= 0)
        return;
    Vec2 base = at - zaps->global_position();
    for (int i = FxLib::n(count); i > 0; i--)
        zaps->add(base + on_ground(chance::angle(), 0.6) * from(0, spread), from(0, wait), chance::coin());
}

FxScatter* FxArt::cracks(Vec2 pos, Id name, double radius, int count, Vec2 dir, double half) {
    auto* cracks = new FxScatter;
    cracks->texture = tex({}, "crack_" + name.text(), 32, 16, 5);
    cracks->frames = 5;
    cracks->fps = 7;
    cracks->additive = false;
    linger(cracks, 1, 0.15, 2);
    double near = std::clamp(radius * 0.22, 5.0, 18.0);
    for (int i = 0; i < count; i++) {
        if (dir == Vec2()) {
            Vec2 d = on_ground(TAU * (i + from(-0.3, 0.3)) / count).normalized();
            cracks->add(d * (near + 16), from(0, 0.05), false, d.angle(), chance::coin());
        } else {
            Vec2 d = Vec2::from_angle(dir.angle() + lerp(-half, half, (i + 0.5) / count) * 0.8 + from(-0.1, 0.1));
            double far = from(near + 16, std::max(radius * 0.85, near + 20));
            cracks->add(d * Vec2(1, 0.7) * far, far / radius * 0.12, false, d.angle(), chance::coin());
        }
    }
    FxLayers::add_ground(cracks, pos);
    Fx::lay_beneath(cracks);
    return cracks;
}

FxSheet* FxArt::flame(Node2D* parent, Vec2 at, Id r) {
    auto* flame = new FxSheet;
    flame->texture = tex(r, "flame"_id, 16, 24, 4);
    flame->loop = true;
    flame->additive = false;
    flame->fps = from(9, 12);
    flame->time = from(0, 0.4);
    flame->flip_x = chance::coin();
    flame->set_position((at - Vec2(0, 11)).round());
    return parent->add_child(flame);
}

void FxArt::smoke(Vec2 pos, int count, double spread) {
    FxAtmos::smoke(pos, spread * 2, count * 4, 0.5, FxAtmos::FIRE_SMOKE, 0);
}

// --- hits

static bool is_present(const Actor* actor) { return actor && !actor->is_freeing(); }

void FxArt::hit(Actor* target, Id elem, Vec2 dir, bool heavy) {
    if (!is_present(target))
        return;
    Vec2 center = target->center(), feet = target->global_position();
    if (target->anim)
        target->anim->flash_hit(FxSpell::pal(elem)[0]);
    if (FxLib::bright_budget()) {
        flare(center, ramp(elem), heavy ? 15 : 20);
        if (heavy)
            burst(center, ramp(elem), 18);
    }
    bits(center, elem, "spark"_id, heavy ? 8 : 4, {80, 190}, {0.12, 0.25}, 0, 1.8, dir.angle());
    if (!heavy)
        return;
    if (FxAtmos::spare()) {
        FxAtmos::bloom(feet, 16, elem, 0);
        FxAtmos::motes(feet, 8, 6, elem, 0.3, 24, target->body_height / 2);
    }
    flash(feet, elem, 44, 0.9, 0.3);
}

void FxArt::hit_small(Vec2 at, Vec2 ground_pos, Id elem, Vec2 dir) {
    burst(at, ramp(elem), 18);
    bits(at, elem, "spark"_id, 5, {70, 160}, {0.15, 0.3}, 0, dir == Vec2() ? TAU : 1.2 * PI, (-dir).angle());
    if (FxAtmos::spare()) {
        double high = std::max(ground_pos.y - at.y, 0.f);
        FxAtmos::bloom(ground_pos, 14, elem, 0);
        FxAtmos::motes(ground_pos, 8, 5, elem, 0.3, 24, high);
        if (ramp(elem) == "fire"_id)
            FxAtmos::smoke(ground_pos, 10, 4, 0.3, FxAtmos::FIRE_SMOKE, high);
    }
    flash(ground_pos, elem, 36, 0.7, 0.3);
}

void FxArt::spark_hit(Vec2 at, Id elem, Vec2 dir, int count) {
    if (FxLib::bright_budget())
        flare(at, ramp(elem), 22);
    bits(at, elem, "spark"_id, count, {70, 170}, {0.1, 0.22}, 0, 1.6, dir.angle());
}

void FxArt::melee_hit(Actor* target, Vec2 dir, bool heavy, Id r, bool quiet) {
    if (!is_present(target))
        return;
    Vec2 center = target->center(), feet = target->global_position();
    if (!quiet)
        Sfx::play(heavy ? "hit_heavy"_id : "hit_light"_id);
    if (heavy || FxLib::bright_budget())
        flare(center, r, heavy ? 15 : 20);
    bits(center, r, "spark"_id, heavy ? 9 : 5, {90, 220}, {0.12, 0.25}, 0, 1.4, dir.angle());
    if (!heavy)
        return;
    burst(center, r, 18);
    ring(feet, r, 26, 4, 0, 20);
    dust(feet, 2, 4, dir);
    if (FxAtmos::spare())
        FxAtmos::streaks(feet, 6, r, {80, 180}, dir.angle(), 0.8, target->body_height / 2);
    flash(feet, r, 44, 0.8, 0.3);
}

void FxArt::crit(Actor* target, Vec2 dir) {
    Sfx::play("crit"_id);
    GameFeel::flash({1, 0.95, 0.8}, 0.07);
    if (!is_present(target) || !FxLib::bright_budget())
        return;
    flare(target->center(), "phys"_id, 12)->flip_x = dir.x < 0;
    burst(target->center() + dir * 4, "phys"_id, 20);
    flash(target->global_position(), "phys"_id, 40, 0.8, 0.25);
}
