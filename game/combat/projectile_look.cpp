// The look of `Projectile`: image, light, trail, and the effect where it ends.
#include "engine/values/random.h"
#include "game/combat/combat.h"
#include "game/combat/projectile.h"
#include "game/core/sfx.h"
#include "game/fx/flying/fx_bits.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_spell.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/strips/fx_sheet.h"
#include "game/ground/light_source.h"

#include <map>

// The image of a shot. Only some shots of the hero's side have one; the others are drawn by _draw().
struct Projectile::Look {
    int kind;  // -1: only for shots whose `art` is `name`
    Id name, ramp;
    int w, h, frames;
    Id light;       // key of `FxArt::LIGHT`; empty: no light
    double radius;  // px, of the light
    bool additive;
    Id impact;  // effect where it ends without a hit: "small", "shatter" or "spark"
    Id sound;
    double db;
};

namespace {
// The light of shots without an image.
struct Shine {
    Color color;
    double radius;  // px; 0: it glows, but doesn't light up the ground
};
const Shine* shine_of(Projectile::Kind kind) {
    // clang-format off
    static const std::map<int, Shine> SHINES = {
        {Projectile::FIREBALL,   {{1.0, 0.55, 0.2},   72}},
        {Projectile::BLOOD,      {{0.9, 0.15, 0.15},  40}},
        {Projectile::BONE,       {{0.5, 0.9, 0.55},   26}},
        {Projectile::POISON,     {{0.5, 0.9, 0.25},   40}},
        {Projectile::FIRE_ARROW, {{1.0, 0.55, 0.2},   40}},
        {Projectile::SPARK,      {{0.6, 0.45, 1.0},   56}},
        {Projectile::MAGIC,      {{0.8, 0.5, 1.0},    40}},
        {Projectile::ICE,        {{0.55, 0.85, 1.0},  32}},
        {Projectile::SPIRIT,     {{0.55, 0.95, 0.7},  48}},
        {Projectile::TOOTH,      {{0.55, 0.95, 0.7},  0}},
        {Projectile::BONE_SPEAR, {{0.55, 0.95, 0.7},  0}},
    };
    // clang-format on
    auto found = SHINES.find(kind);
    return found == SHINES.end() ? nullptr : &found->second;
}

struct Orb {
    Color light, main, dark;
};
Orb orb_of(Projectile::Kind kind) {
    switch (kind) {
    case Projectile::FIREBALL: return {{1, 0.95, 0.6}, {1, 0.55, 0.15}, {0.6, 0.15, 0.05}};
    // clang-format off
    case Projectile::BONE:     return {{0.9, 1, 0.9}, {0.5, 0.9, 0.55}, {0.2, 0.45, 0.25}};
    case Projectile::BLOOD:    return {{1, 0.6, 0.6}, {0.85, 0.12, 0.15}, {0.4, 0.04, 0.06}};
    case Projectile::POISON:   return {{0.88, 1, 0.6}, {0.45, 0.85, 0.2}, {0.15, 0.4, 0.08}};
    case Projectile::SPARK:    return {{0.96, 0.94, 1}, {0.62, 0.48, 1}, {0.26, 0.14, 0.62}};
    case Projectile::ICE:      return {{0.95, 1, 1}, {0.6, 0.88, 1}, {0.25, 0.45, 0.7}};
    case Projectile::SPIRIT:   return {{0.95, 1, 0.95}, {0.6, 0.95, 0.75}, {0.15, 0.4, 0.3}};
    default:                   return {{1, 0.95, 1}, {0.85, 0.55, 1}, {0.4, 0.2, 0.7}};
        // clang-format on
    }
}

double between(double from, double to) { return Random::shared().range(from, to); }
}  // namespace

const Projectile::Look* Projectile::_look_of(Kind kind, Id art) {
    // clang-format off
    static const std::vector<Look> LOOKS = {
        {FIREBALL,   "p_fireball",   "fire",   24, 16, 4, "fire",   96, true,  "small",   "fireball_hit",    -3},
        {MAGIC,      "p_magic",      "magic",  16, 12, 4, "magic",  48, true,  "small",   "magic_bolt_hit",  -3},
        {SPARK,      "p_magic",      "light",  16, 12, 4, "light",  48, true,  "small",   "spark_crack",     -3},
        {ICE,        "p_ice",        "cold",   28, 10, 2, "cold",   48, true,  "shatter", "ice_shard_hit",   -3},
        {TOOTH,      "p_tooth",      "bone",    8,  5, 2, {},        0, false, "spark",   "arrow_hit",       -8},
        {BONE_SPEAR, "p_spear",      "bone",   32,  7, 2, "spirit", 40, false, "spark",   "arrow_hit",       -8},
        {SPIRIT,     "p_spirit",     "spirit", 20, 16, 4, "spirit", 64, true,  "small",   "bone_spirit_hit", -3},
        {ARROW,      "p_arrow",      "wood",   14,  5, 1, {},        0, false, "spark",   "arrow_hit",       -4},
        {-1,         "p_ice_s",      "cold",   12,  6, 2, "cold",   28, true,  "shatter", "ice_shard_hit",   -3},
        {-1,         "p_arrow_bone", "bone",   14,  5, 1, {},        0, false, "spark",   "arrow_hit",       -4},
    };
    // clang-format on
    for (const Look& look : LOOKS)
        if (art && look.kind < 0 && look.name == art)
            return &look;
    for (const Look& look : LOOKS)
        if (look.kind == kind)
            return &look;
    return nullptr;
}

void Projectile::_build_look() {
    if (_look) {
        std::string name = _look->name == "p_arrow_bone"_id ? "p_arrow" : _look->name.text();
        Texture strip = FxArt::tex(_look->ramp, name, _look->w, _look->h, _look->frames);
        bool hot = _look->light == "fire"_id;
        if (strip) {
            if (_look->additive && _look->light)
                _glow(FxArt::LIGHT[_look->light], (hot ? 22 : 12) * (big ? 1 : 0.75), hot ? 0.75 : 0.5, hot ? 0.15 : 0);
            auto* sheet = new FxSheet;
            sheet->texture = strip;
            sheet->frames = _look->frames;
            sheet->loop = true;
            sheet->additive = _look->additive;
            _sheet = add_child(sheet);
            _aim_sheet();
            if (double r = _look->radius * (big ? 1 : 0.7); r > 0)
                FxArt::follow(this, _look->light, r, r >= 48 ? 0.9 : 0.6, hot ? 0.22 : 0.05);
            return;
        }
        _look = nullptr;
    }
    const Shine* shine = shine_of(kind);
    if (!shine)
        return;
    if (shine->radius > 0)
        LightSource::attach(this, shine->color, shine->radius * (big ? 1.6 : 1), 1.2, 0.1);
    _glow(shine->color, big ? 14 : 9, big ? 0.55 : 0.4, kind == FIREBALL || kind == FIRE_ARROW ? 0.15 : 0);
}

void Projectile::_glow(Color color, double radius, double strength, double flicker) {
    auto* glow = new SoftGlow;
    glow->color = color;
    glow->radius = radius;
    glow->strength = strength;
    glow->flicker = flicker;
    glow->set_position({0, -height});
    _halo = add_child(glow);
}

void Projectile::_aim_sheet() {
    _sheet->angle = dir.angle();
    _sheet->flip_y = dir.x < 0;
    _sheet->set_position((Vec2(0, -height) - dir * (_look->w / 2.0 - 6)).round());
}

void Projectile::_leave_trail() {
    if (!_sheet) {
        bool first = !_sparks;
        if (first) {
            _sparks = new FxParticles;
            _sparks->additive = true;
            _sparks->drag = 3;
        }
        for (int i = FxLib::n(trail_elem == "fire"_id ? 2 : 1); i > 0; i--)
            FxSpell::trail(_sparks, _head(), dir, trail_elem);
        if (first)
            Combat::add_air(_sparks.get(), {});
        return;
    }
    Id elem = _look->light;
    if (!elem)
        return;
    bool hot = elem == "fire"_id;
    bool first = !_embers;
    if (first) {
        _embers = new FxBits;
        _embers->texture = FxArt::tex(FxArt::ramp(elem), "ember", 3, 3, 3);
        _embers->drag = hot ? 2.5 : 4;
        if (hot)
            _embers->lift = 50;
        else if (elem == "spirit"_id)
            _embers->lift = 25;
    }
    for (int i = FxLib::n(hot ? 2 : 1); i > 0; i--)
        _embers->emit(_head() - dir * (_look->w * 0.35) + Vec2(between(-2, 2), between(-2, 2)),
                      -dir * between(15, 45) - Vec2(0, hot ? between(5, 20) : 0),
                      hot ? between(0.2, 0.4) : between(0.2, 0.3));
    if (first)
        Combat::add_air(_embers.get(), {});
    if (big || Random::shared().chance(0.5))
        _haze();
}

void Projectile::_haze() {
    constexpr double LONG = 1.8;
    Random& random = Random::shared();
    Vec2 here = global_position(), back = -dir * (_look->w * 0.35);
    FxAtmos::Emit glow = FxAtmos::make(here, true), haze = FxAtmos::make(here, false);
    auto room = [] { return FxAtmos::n(1) > 0; };
    auto near = [&](double px) { return Vec2(between(-px, px), between(-px, px)); };
    if (_look->light == "fire"_id) {
        if (room())
            glow.add(FxAtmos::FLARE, back, -dir * between(10, 30), between(0.18, 0.3), between(3, 4), between(1, 2),
                     FxAtmos::FIRE_FLARE_SOFT, 0, height + between(-1, 1), between(4, 12), 10, 3);
        if (random.chance(0.6) && room())
            haze.add(FxAtmos::PUFF, back - dir * 4 + near(2), -dir * between(4, 12), between(0.9, 1.4) * LONG, 1,
                     between(3, 5), FxAtmos::FIRE_SMOKE, 0.04, height + between(-1, 2), between(6, 14), 4, 1.5, 1);
    } else if (_look->light == "cold"_id) {
        if (random.chance(0.5) && room())
            haze.add(FxAtmos::PUFF, back, -dir * between(4, 10), between(0.5, 0.8) * LONG, 1, between(2, 4),
                     FxAtmos::FROST, 0, height + between(-2, 2), between(-4, 2), -2, 1.5, 0.5);
        if (random.chance(0.4) && room())
            glow.add(FxAtmos::GLINT, back + near(3), {}, between(0.25, 0.4), 1, between(1, 2), FxAtmos::ICE_GLINT, 0,
                     height + between(-3, 3));
    } else if (room()) {
        glow.add(FxAtmos::DOT, back + near(2), -dir * between(6, 20), between(0.4, 0.7) * LONG,
                 random.chance(0.3) ? 2 : 1, 1, FxAtmos::MOTE[_look->light], 0, height + between(-3, 3), between(4, 14),
                 4, 1.5, between(1, 2.5), 0.4);
    }
}

void Projectile::_end_look(bool on_target) {
    Vec2 head = _head(), feet = global_position();
    if (_sheet) {
        Sfx::play(_look->sound, _look->db);
        Id look = _look->light ? _look->light : "phys"_id;
        if (kind == TOOTH || kind == BONE_SPEAR)
            look = "bone";
        if (on_target) {
            if (!deal)
                FxArt::spark_hit(head, look, dir);
        } else if (_look->impact == "shatter"_id) {
            FxArt::shatter(head, feet, 5);
        } else if (_look->impact == "small"_id) {
            FxArt::hit_small(head, feet, look, dir);
        } else {
            FxArt::bits(head, look, "spark", 3, {40, 100}, {0.1, 0.2}, 0, 1.6, (-dir).angle());
            FxLib::dust(feet, 1, 2);
        }
        return;
    }
    switch (kind) {
    case TOOTH:
    case BONE_SPEAR: Sfx::play("arrow_hit"_id, -8); return FxLib::sparks(head, -dir, 2, 0.8, {30, 70});
    case ARROW:
    case BONE_BOLT:
    case FIRE_ARROW:
        Sfx::play("arrow_hit"_id, -4);
        FxLib::sparks(head, -dir, 3, 0.8, {40, 90});
        if (!on_target)
            FxLib::dust(feet, 3, 2);
        return;
    default: break;
    }
    const Look* painted = _look_of(kind, {});
    Sfx::play(painted ? painted->sound : "blood_hit"_id, -3);
    Orb orb = orb_of(kind);
    FxLib::glow(head, 10, orb.main);
    auto* burst = new FxParticles;
    burst->additive = kind != BLOOD;
    burst->drag = 5;
    for (int i = FxLib::n(10); i > 0; i--)
        burst->emit({}, Vec2::from_angle(between(0, TAU)) * between(30, 90), between(0.2, 0.4), orb.main, orb.dark);
    Combat::add_air(burst, head);
}

// Draws a bright line behind an arrow or a lance of ice of the hero's side, which shows where the shot came from.
void Projectile::_draw_wake(Canvas& canvas) const {
    constexpr int PARTS = 9;
    const double length = std::min(_flown, big ? 92.0 : 58.0);
    Color light{0.93, 0.96, 0.86};
    if (kind == ICE)
        light = FxArt::LIGHT["cold"_id].lerp(WHITE, 0.3);
    else if (trail_elem)
        light = FxArt::LIGHT[trail_elem].lerp(WHITE, 0.45);
    for (int i = 0; i < PARTS; i++) {
        double from = double(i) / PARTS, fade = (1 - from) * (1 - from);
        Vec2 near = Vec2(0, -height) - dir * (6 + length * from), far = near - dir * (length / PARTS);
        canvas.line(near, far, Color(light, (big ? 0.85 : 0.6) * fade), big && i < 4 ? 2 : 1);
    }
}

void Projectile::_draw(Canvas& canvas) {
    canvas.rect({-1, 0, 3, 1}, {0, 0, 0, 0.35});
    if (friendly && (kind == ARROW || (kind == ICE && pierce)))
        _draw_wake(canvas);
    if (_sheet)
        return;
    Vec2 head = Vec2(0, -height).round();
    auto back = [&](double px) { return head - dir * px; };
    auto dot = [&](Vec2 at, double size, Color color) {
        canvas.rect({(at - Vec2(size / 2, size / 2)).round(), {size, size}}, color);
    };
    auto tail = [&](Color young, Color old) {
        for (size_t i = 1; i < _trail.size(); i++)
            dot(head + _trail[i], 1, i <= 2 ? young : old);
    };
    Orb orb = orb_of(kind);
    switch (kind) {
    case ARROW:
        canvas.line(back(8), back(14), {1, 1, 1, 0.25});
        canvas.line(head, back(8), {0.85, 0.8, 0.7});
        return dot(head, 1, WHITE);
    case FIRE_ARROW:
        canvas.line(head, back(8), {0.7, 0.45, 0.25});
        tail({1, 0.5, 0.1}, {0.6, 0.15, 0.05});
        dot(head, 3, {1, 0.6, 0.15});
        return dot(head, 1, {1, 0.95, 0.6});
    case TOOTH: canvas.line(head, back(4), {0.95, 0.93, 0.85}, 2); return dot(head, 2, {1, 1, 0.95});
    case BONE_SPEAR:
        canvas.line(back(22), back(40), {0.6, 0.95, 0.75, 0.3}, 2);
        canvas.line(head, back(20), {0.85, 0.83, 0.74}, 3);
        canvas.line(head, back(18), {0.98, 0.97, 0.9});
        return dot(head, 3, WHITE);
    case ICE:
        canvas.line(back(7), back(14), {0.6, 0.88, 1.0, 0.35});
        if (big)
            canvas.line(head, back(11), {0.75, 0.95, 1.0}, 3);
        canvas.line(head, back(7), {0.6, 0.88, 1.0}, 2);
        canvas.line(head, back(5), {0.95, 1, 1});
        return dot(head, 1, WHITE);
    case BONE_BOLT:
        canvas.line(back(10), back(18), {0.4, 0.9, 0.9, 0.4});
        canvas.line(head, back(10), {0.72, 0.86, 0.82}, 2);
        return dot(head, 2, {0.92, 1, 0.97});
    case BONE: {
        tail(orb.main, orb.dark);
        Vec2 half = Vec2::from_angle(_t * 18) * 3;
        return canvas.line(head - half, head + half, orb.light);
    }
    default: break;
    }
    double k = big ? 1.7 : 1, flicker = int(_t / 0.05) % 2 ? 0 : 1;
    for (size_t i = _trail.size(); i-- > 1;)
        canvas.circle(head + _trail[i], std::max((2 - 0.3 * double(i)) * k, 1.0), i > 2 ? orb.dark : orb.main);
    canvas.circle(head, (3 + flicker) * k, orb.main);
    canvas.circle(head, 1.5 * k, orb.light);
}
