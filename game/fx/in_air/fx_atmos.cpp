#include "game/fx/in_air/fx_atmos.h"

#include "engine/tree/tree.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_layers.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos_atlas.h"
#include "game/fx/in_air/fx_ripple.h"

static constexpr double WIND = 6;         // px/s to the right, for particles 40 px above the ground and higher
static constexpr double ALPHA_STEPS = 6;  // particles have only this many degrees of opacity, to match the pixel art

static Ref<FxAtmos> layers[4];
static int64_t spare_frame = -1;
static int spare_calls = 0;

// --- palettes: the 16 colours of a particle during its life, computed once for each `ColorRamp`

struct Palette {
    ColorRamp from;
    Color colors[16];
};
static std::vector<Palette>& palettes() {
    static auto* all = new std::vector<Palette>;
    return *all;
}

static uint16_t palette_of(const ColorRamp& ramp) {
    std::vector<Palette>& all = palettes();
    for (size_t i = 0; i < all.size(); i++)
        if (all[i].from == ramp)
            return uint16_t(i);
    Palette made{ramp, {}};
    for (int s = 0; s < 16; s++) {
        double x = s / 15.0 * (ramp.size() - 1);
        int i = std::max(std::min(int(x), ramp.size() - 2), 0);
        made.colors[s] = ramp[i].lerp(ramp[std::min(i + 1, ramp.size() - 1)], x - i);
    }
    all.push_back(made);
    return uint16_t(all.size() - 1);
}

// --- the four nodes

void FxAtmos::setup() {
    FxAtmosAtlas::get();
    for (bool ground : {false, true})
        for (bool additive : {false, true})
            layer(additive, ground);
    FxRipple::prewarm();
    FxArt::prewarm();
}

FxAtmos* FxAtmos::layer(bool additive, bool ground) {
    Node2D* parent = ground ? FxLayers::fx_ground : FxLayers::fx_air;
    if (!parent)
        return nullptr;
    Ref<FxAtmos>& known = layers[additive + 2 * ground];
    if (known && !known->is_freeing() && known->parent() == parent)
        return known;
    auto* made = new FxAtmos;
    made->name = std::string("Atmos") + (ground ? "Ground" : "Air") + (additive ? "Add" : "");
    made->_additive = additive;
    if (additive)
        made->material = Material::blend_only(Blend::ADD);
    known = made;
    return parent->add_child(made, 0);  // below the effects that this layer already has
}

void FxAtmos::clear() {
    _live -= int(_particles.size());
    _particles.clear();
    queue_redraw();
}

void FxAtmos::reset() {
    for (Ref<FxAtmos>& known : layers)
        known = nullptr;
    _live = 0;
    spare_frame = -1;
}

int FxAtmos::n(int count) {
    double room = 1 - std::clamp((_live - 0.6 * BUDGET) / (0.4 * BUDGET), 0.0, 1.0);
    return int(FxLib::n(count) * room);
}

bool FxAtmos::spare() {
    if (spare_frame != tree().frames()) {
        spare_frame = tree().frames();
        spare_calls = 0;
    }
    return ++spare_calls <= SPARE_PER_FRAME;
}

void FxAtmos::Emit::add(Kind kind, Vec2 pos, Vec2 velocity, double life, double r0, double r1, const ColorRamp& colors,
                        double delay, double z, double vz, double az, double drag, double wobble, double flick,
                        double orbit, int variant) const {
    FxAtmos* to = layer(additive, ground);
    if (!to || _live >= BUDGET)
        return;
    _live++;
    to->_particles.push_back({kind, uint8_t(variant % FxAtmosAtlas::ARCS), palette_of(colors), origin + pos, velocity,
                              origin, float(z), float(vz), float(az), float(drag), float(life), float(life),
                              float(delay), float(r0), float(r1), float(chance::angle()), float(wobble), float(orbit),
                              float(flick)});
}

// --- flight

void FxAtmos::_frame(double delta) {
    if (delta <= 0 || _particles.empty())
        return;
    if (!_additive) {
        _saved += delta;
        _skip = !_skip;
        if (_skip)
            return;
        delta = std::exchange(_saved, 0);
    }
    for (size_t i = 0; i < _particles.size();) {
        if (_move(_particles[i], delta)) {
            i++;
        } else {
            _particles[i] = _particles.back();
            _particles.pop_back();
            _live--;
        }
    }
    queue_redraw();
}

bool FxAtmos::_move(Particle& p, double delta) {
    auto dt = float(delta);
    if (p.delay > 0) {
        p.delay -= dt;
        return true;
    }
    p.life -= dt;
    if (p.life <= 0)
        return false;
    float half_damp = std::exp(-0.5f * p.drag * dt);
    p.velocity *= half_damp * half_damp;
    p.vz = (p.vz + p.az * dt) * half_damp;
    p.z += p.vz * dt;
    if (p.z < 0) {
        p.z = p.vz = 0;
        p.velocity *= 0.2;
    }
    p.at += p.velocity * dt;
    p.at.x += float(WIND / 40) * dt * std::clamp(p.z, 0.f, 40.f);
    if (p.orbit != 0)
        p.at = p.center + (p.at - p.center).rotated(p.orbit * dt);
    p.wobble_phase += 3 * dt;
    return true;
}

// --- drawing

void FxAtmos::_draw(Canvas& canvas) {
    for (const Particle& particle : _particles)
        if (particle.delay <= 0)
            _paint(canvas, particle);
}

static double stepped(double alpha) { return std::floor(alpha * ALPHA_STEPS + 0.5) / ALPHA_STEPS; }

void FxAtmos::_paint(Canvas& canvas, const Particle& p) const {
    const FxAtmosAtlas& atlas = FxAtmosAtlas::get();
    double t = 1 - p.life / p.max_life, u = 1 - t;
    Color color = palettes()[p.palette].colors[std::min(int(16 * t), 15)];
    double a = color.a;
    if (p.flick > 0)
        a *= 1 - p.flick * Random::shared().real();
    if (p.kind == PUFF)
        a *= std::min(t / 0.1, 1.0);
    else if (p.kind == MIST)
        a *= std::min(t / 0.15, 1.0);
    else if (p.kind == GLINT)
        a *= std::sin(PI * t);
    a = stepped(a);
    if (a <= 0)
        return;
    color.a = float(a);
    Vec2 at = Vec2(p.at.x + (p.wobble != 0 ? std::sin(p.wobble_phase) * p.wobble : 0), p.at.y - p.z).round();
    auto cell = [&](const FxAtmosAtlas::Shape& from) {
        canvas.region(atlas.texture, {at - from.middle, from.area.size}, from.area, color);
    };
    auto dot = [&](double x, double y, double w, double h) {
        canvas.region(atlas.texture, {at + Vec2(x, y), Vec2(w, h)}, atlas.pixel.area, color);
    };
    switch (p.kind) {
    case PUFF:
        color = Color(color.lightened(0.14), a);
        cell(atlas.puffs[size_t(std::clamp(int(std::round(lerp(p.r0, p.r1, 1 - u * u))), 1, FxAtmosAtlas::MOST))]);
        break;
    case MIST:
        cell(atlas.mists[size_t(std::clamp(int(std::round(lerp(p.r0, p.r1, 1 - u * u))), 2, FxAtmosAtlas::MOST))]);
        break;
    case DOT: {
        double s = std::round(lerp(p.r0, p.r1, t));
        dot(-std::floor(s / 2), -std::floor(s / 2), s, s);
        break;
    }
    case GLINT: {
        double arm = std::round(p.r1 * std::sin(PI * t));
        dot(0, 0, 1, 1);
        color.a = float(stepped(0.6 * a));
        if (arm < 1 || color.a <= 0)
            break;
        dot(-arm, 0, arm, 1);
        dot(1, 0, arm, 1);
        dot(0, -arm, 1, arm);
        dot(0, 1, 1, arm);
        break;
    }
    case ARC: cell(atlas.arcs[p.variant]); break;
    case STREAK: {
        Vec2 v = p.velocity - Vec2(0, p.vz);
        int length = std::clamp(int(std::round(v.length() * 0.035)), 1, FxAtmosAtlas::STREAK_LENGTH);
        int direction = int(std::round(v.angle() / TAU * FxAtmosAtlas::STREAK_DIRS) + FxAtmosAtlas::STREAK_DIRS) %
                        FxAtmosAtlas::STREAK_DIRS;
        cell(atlas.streaks[size_t(direction * FxAtmosAtlas::STREAK_LENGTH + length - 1)]);
        break;
    }
    case FLARE:
        if (int r = std::min(int(std::round(lerp(p.r0, p.r1, 1 - u * u * u))), FxAtmosAtlas::MOST); r >= 1)
            cell(atlas.flares[size_t(r * FxAtmosAtlas::AGES +
                                     std::min(int(FxAtmosAtlas::AGES * t), FxAtmosAtlas::AGES - 1))]);
        break;
    }
}
