// The effects of `FxAtmos` and their colours.
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/ground/ground.h"

using chance::from;

static constexpr double LINGER = FxArt::BITS_LINGER;

static constexpr ColorRamp RAGE_MOTE{{1, 0.85, 0.6}, {1, 0.45, 0.2}, {0.8, 0.15, 0.05, 0.9}, {0.35, 0.05, 0.02, 0}};
static constexpr ColorRamp SPIRIT_MOTE{{0.9, 1, 0.92}, {0.55, 0.95, 0.7}, {0.2, 0.55, 0.35, 0}};
static constexpr ColorRamp TOXIC_MOTE{{0.9, 1, 0.7}, {0.5, 1, 0.3}, {0.2, 0.5, 0.1, 0}};
static constexpr ColorRamp BLOOD_MOTE{{1, 0.6, 0.55}, {0.9, 0.2, 0.15}, {0.4, 0.03, 0.03, 0}};
static constexpr ColorRamp PHYS_MOTE{{1, 1, 0.9}, {1, 0.9, 0.7}, {0.5, 0.4, 0.3, 0}};
static constexpr ColorRamp GOLD_MOTE{{1, 1, 0.85}, {1, 0.85, 0.4}, {0.6, 0.4, 0.1, 0}};

const ElemTable<ColorRamp> FxAtmos::MOTE(PHYS_MOTE, {
                                                        {"fire", EMBER},
                                                        {"rage", RAGE_MOTE},
                                                        {"cold", ICE_GLINT},
                                                        {"light", ARC_LIGHT},
                                                        {"magic", ARC_MAGIC},
                                                        {"spirit", SPIRIT_MOTE},
                                                        {"toxic", TOXIC_MOTE},
                                                        {"blood", BLOOD_MOTE},
                                                        {"phys", PHYS_MOTE},
                                                        {"gold", GOLD_MOTE},
                                                    });

// clang-format off
const ElemTable<ColorRamp> FxAtmos::BLOOM({{1, 0.9, 0.7, 0.6}, {0.6, 0.5, 0.35, 0.3}, {0.2, 0.15, 0.1, 0}}, {
    {"fire",   FIRE_FLARE_SOFT},
    {"rage",   {{1, 0.55, 0.3, 0.8}, {0.85, 0.2, 0.08, 0.6}, {0.4, 0.05, 0.02, 0}}},
    {"cold",   {{0.6, 0.88, 1, 0.7}, {0.25, 0.5, 0.85, 0.4}, {0.1, 0.2, 0.5, 0}}},
    {"light",  {{0.82, 0.72, 1, 0.75}, {0.45, 0.3, 0.9, 0.45}, {0.15, 0.08, 0.4, 0}}},
    {"magic",  {{0.88, 0.55, 1, 0.75}, {0.5, 0.2, 0.8, 0.45}, {0.2, 0.05, 0.35, 0}}},
    {"spirit", {{0.55, 0.95, 0.7, 0.7}, {0.2, 0.55, 0.35, 0.4}, {0.05, 0.2, 0.1, 0}}},
    {"toxic",  {{0.5, 1, 0.3, 0.75}, {0.2, 0.55, 0.1, 0.45}, {0.05, 0.2, 0.02, 0}}},
    {"blood",  {{0.95, 0.25, 0.15, 0.7}, {0.55, 0.05, 0.04, 0.4}, {0.2, 0.01, 0.01, 0}}},
    {"phys",   {{1, 0.9, 0.7, 0.6}, {0.6, 0.5, 0.35, 0.3}, {0.2, 0.15, 0.1, 0}}},
    {"gold",   {{1, 0.85, 0.4, 0.75}, {0.65, 0.4, 0.1, 0.4}, {0.2, 0.1, 0.02, 0}}},
});

const ElemTable<ColorRamp> FxAtmos::HAZE(DUST, {
    {"fire",   FIRE_SMOKE},
    {"rage",   FIRE_SMOKE},
    {"cold",   FROST},
    {"light",  {{0.55, 0.5, 0.75, 0.4}, {0.42, 0.38, 0.6, 0.3}, {0.3, 0.28, 0.45, 0}}},
    {"magic",  {{0.6, 0.38, 0.75, 0.45}, {0.45, 0.28, 0.6, 0.32}, {0.3, 0.18, 0.42, 0}}},
    {"spirit", {{0.32, 0.58, 0.42, 0.55}, {0.24, 0.45, 0.33, 0.42}, {0.16, 0.3, 0.22, 0}}},
    {"toxic",  {{0.4, 0.62, 0.2, 0.6}, {0.3, 0.48, 0.15, 0.45}, {0.2, 0.32, 0.1, 0}}},
    {"blood",  BLOOD_MIST},
    {"phys",   DUST},
    {"gold",   {{0.75, 0.62, 0.35, 0.4}, {0.6, 0.5, 0.3, 0.28}, {0.45, 0.38, 0.22, 0}}},
});
// clang-format on

// Returns the element whose colours are used for `elem`: "phys" for elements without colours of their own.
static Id color_elem(Id elem) {
    Id family = FxArt::ramp(elem);
    return FxAtmos::MOTE.has(family) ? family : "phys"_id;
}

static Vec2 any_ground() { return on_ground(chance::angle()); }
static Vec2 in_disc(double radius) { return any_ground() * radius * std::sqrt(from(0, 1)); }

void FxAtmos::bloom(Vec2 pos, double radius, Id elem, int tier) {
    Emit air = make(pos, true);
    const ColorRamp& colors = BLOOM[color_elem(elem)];
    double size = std::min(radius, 90.0);  // with a larger radius, the flares fly farther but don't get larger
    air.add(FLARE, {}, {}, 0.3 * LINGER, 0.15 * size, size * (0.36 + 0.06 * tier), colors, 0.06, 12, 8, 0, 3);
    for (int i = n(3 + 3 * tier); i > 0; i--) {
        Vec2 d = any_ground();
        air.add(FLARE, d * 0.2 * radius, d * radius * from(1.6, 2.6), from(0.3, 0.5) * LINGER, from(2, 3),
                size * from(0.1, 0.2), colors, 0.04 + from(0, 0.08), from(6, 16), from(10, 40), 20, 4);
    }
}

void FxAtmos::smoke(Vec2 pos, double radius, int count, double dur, const ColorRamp& colors, double z0, double start) {
    Emit air = make(pos, false);
    for (int i = n(count); i > 0; i--) {
        double k = from(0, 1);  // 0 for the first clouds, 1 for the last, which rise closer to the centre
        Vec2 d = any_ground() * radius * from(0.1, 0.55) * (1 - 0.6 * k);
        air.add(PUFF, d, d * from(0.6, 1.4) + Vec2(from(-4, 4), 0), from(1.6, 2.6) * LINGER, from(2, 4),
                from(5, 9) + 0.12 * std::min(radius, 90.0), colors, start + k * k * dur, z0 + from(0, 8) + 6 * k,
                from(12, 26), 6, 1.2, from(0.5, 2));
    }
}

void FxAtmos::motes(Vec2 pos, double radius, int count, Id elem, double dur, double rise, double z0) {
    Emit air = make(pos, true);
    for (int i = n(count); i > 0; i--) {
        Vec2 d = in_disc(radius);
        air.add(DOT, d, d * from(0.2, 0.8), from(0.8, 1.6) * LINGER, chance::of(0.35) ? 2 : 1, 1,
                MOTE[color_elem(elem)], from(0, dur), z0 + from(0, 8), rise * from(0.5, 1.2), 0.3 * rise, 1, from(1, 3),
                0.4);
    }
}

void FxAtmos::smolder(Vec2 pos, double radius, double dur, Id elem) {
    Emit ground = make(pos, true, true);
    Id e = color_elem(elem);
    for (int i = n(int(5 + 0.2 * radius)); i > 0; i--)
        ground.add(FLARE, in_disc(0.6 * radius), {}, from(0.5, 0.9), 1, from(2, 4), e == "fire"_id ? SMOLDER : BLOOM[e],
                   from(0, dur), 0, 0, 0, 1, 0, 0.3);
    motes(pos, 0.6 * radius, int(3 + 0.1 * radius), elem, dur, 22, 0);
}

void FxAtmos::mist(Vec2 pos, double radius, int count, const ColorRamp& colors, double dur, double life) {
    Emit ground = make(pos, false, true);
    for (int i = n(count); i > 0; i--) {
        Vec2 d = any_ground();
        ground.add(MIST, d * radius * from(0.15, 0.8), d * from(6, 16), from(0.7, 1.2) * life, from(3, 6),
                   from(8, 12) + 0.2 * radius, colors, from(0, dur), 0, 0, 0, 0.6);
    }
}

void FxAtmos::glints(Vec2 pos, double radius, int count, Id elem, double dur, double hmax) {
    Emit air = make(pos, true);
    for (int i = n(count); i > 0; i--)
        air.add(GLINT, in_disc(radius), {}, from(0.25, 0.45), 1, from(1, 3), MOTE[color_elem(elem)], from(0, dur),
                from(0, hmax), from(-4, 4), 0, 1);
}

void FxAtmos::snow(Vec2 pos, double radius, int count, double dur) {
    Emit air = make(pos, true);
    for (int i = n(count); i > 0; i--)
        air.add(DOT, in_disc(radius), {from(-6, 6), 0}, from(1.2, 2) * LINGER, 1, 1, ICE_GLINT, from(0, dur),
                from(10, 34), from(-4, 6), -10, 0.8, from(1, 3), 0.5);
}

void FxAtmos::crackle(Vec2 pos, double radius, int count, Id elem, double dur, double hmax) {
    Emit air = make(pos, true);
    for (int i = n(count); i > 0; i--)
        air.add(ARC, in_disc(radius), {}, from(0.08, 0.18), 1, 1,
                color_elem(elem) == "magic"_id ? ARC_MAGIC : ARC_LIGHT, from(0, dur), from(0, hmax), 0, 0, 1, 0, 0.2, 0,
                Random::shared().whole(0, 23));
}

void FxAtmos::streaks(Vec2 pos, int count, Id elem, Vec2 speed, double dir, double spread, double z0) {
    Emit air = make(pos, true);
    for (int i = n(count); i > 0; i--)
        air.add(STREAK, {}, on_ground(dir + from(-spread, spread), 0.6) * from(speed), from(0.2, 0.45) * LINGER, 1, 1,
                MOTE[color_elem(elem)], 0, z0, from(10, 60), -120, 3);
}

const ColorRamp& FxAtmos::underfoot() { return Ground::here().snowy() ? SNOW : DUST; }

void FxAtmos::dust(Vec2 pos, double radius, int count, bool inward, Vec2 push, const ColorRamp& colors) {
    Emit ground = make(pos, false, true);
    int c = n(count);
    for (int i = 0; i < c; i++) {
        Vec2 d = on_ground(TAU * (i + from(0, 1)) / c);
        ground.add(PUFF, d * radius * (inward ? 0.9 : 0.2), d * radius * from(1.2, 2) * (inward ? -0.7 : 1) + push * 30,
                   from(1, 1.7) * LINGER, from(2, 4), from(6, 10) + 0.08 * radius, colors, from(0, 0.06), from(1, 4),
                   from(4, 12), 2, 2.6, 1);
    }
}

void FxAtmos::blood(Vec2 pos, double radius, int count, Vec2 dir, double z0) {
    Emit air = make(pos, false);
    for (int i = n(count); i > 0; i--) {
        Vec2 d = any_ground();
        air.add(PUFF, d * 2, d * radius * from(0.6, 1.4) + dir * 30, from(0.9, 1.5) * LINGER, 2, from(5, 8), BLOOD_MIST,
                from(0, 0.05), z0, from(-4, 8), -6, 2.4, 0.5);
    }
    for (int i = n(2 * count); i > 0; i--) {
        double angle = dir != Vec2() ? dir.angle() + from(-1.4, 1.4) : chance::angle();
        air.add(DOT, {}, on_ground(angle) * from(40, 110), from(1, 1.6) * LINGER, chance::of(0.4) ? 2 : 1, 1,
                BLOOD_DROP, 0, z0, from(30, 90), -320, 1);
    }
}

void FxAtmos::swirl(Vec2 pos, double radius, int count, Id elem, double spin, double inward, double dur, double rise) {
    Emit air = make(pos, true);
    for (int i = n(count); i > 0; i--) {
        Vec2 d = any_ground() * radius * from(0.6, 1);
        air.add(DOT, d, d * -1.4 * inward, from(0.5, 0.9) * LINGER, chance::of(0.3) ? 2 : 1, 1, MOTE[color_elem(elem)],
                from(0, dur), from(0, 10), rise * from(0.4, 1.2), 0, 1, 0, 0.3, chance::of(0.15) ? -spin : spin);
    }
}

void FxAtmos::aftermath(Vec2 pos, double radius, Id elem, int tier) {
    Id e = color_elem(elem);
    bloom(pos, radius, e, tier);
    if (e == "fire"_id) {
        smoke(pos, radius, 6 + 5 * tier, 0.5 + 0.3 * tier, FIRE_SMOKE, 6, 0.22 + 0.06 * tier);
        motes(pos, 0.7 * radius, 8 + 6 * tier, e, 0.9 + 0.4 * tier, 34);
        smolder(pos, 0.8 * radius, 1.2 + 0.6 * tier);
        streaks(pos, 5 + 5 * tier, e, {2 * radius, 3.5 * radius});
    } else if (e == "cold"_id) {
        mist(pos, radius, 5 + 3 * tier, FROST, 0.3, 2 + 0.6 * tier);
        glints(pos, radius, 7 + 5 * tier, e, 1 + 0.4 * tier);
        snow(pos, radius, 8 + 6 * tier);
    } else if (e == "light"_id) {
        crackle(pos, 0.9 * radius, 10 + 10 * tier, e, 0.9 + 0.5 * tier);
        smoke(pos, 0.8 * radius, 3 + 2 * tier, 0.3, HAZE[e], 6, 0.2);
        motes(pos, 0.6 * radius, 5 + 3 * tier, e, 0.5, 20);
    } else if (e == "magic"_id) {
        crackle(pos, 0.7 * radius, 5 + 4 * tier, e, 0.5 + 0.3 * tier);
        swirl(pos, 0.8 * radius, 8 + 5 * tier, e, 2.5, -0.6, 0.2, 18);
        mist(pos, 0.8 * radius, 3 + 2 * tier, HAZE[e], 0.2, 1.4);
    } else if (e == "spirit"_id || e == "toxic"_id) {
        mist(pos, radius, 4 + 3 * tier, HAZE[e], 0.3, 2 + 0.6 * tier);
        smoke(pos, 0.7 * radius, 3 + 3 * tier, 0.5, HAZE[e], 4, 0.2);
        motes(pos, 0.8 * radius, 8 + 5 * tier, e, 1 + 0.4 * tier, 26);
    } else if (e == "blood"_id) {
        blood(pos, radius, 5 + 3 * tier);
        mist(pos, 0.8 * radius, 3 + 2 * tier, BLOOD_MIST, 0.2, 1.6);
    } else {
        dust(pos, radius, 6 + 4 * tier);
        motes(pos, 0.6 * radius, 4 + 3 * tier, e, 0.4, 18);
    }
}
