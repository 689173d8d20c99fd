#include "game/actors/monsters/act7/ice/frost_wave.h"

#include "game/bodies/actor.h"
#include "game/combat/combat.h"
#include "game/combat/ice_spire.h"
#include "game/fx/chance.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/on_ground/lee.h"
#include "game/fx/prim_draw.h"

static constexpr Color ICE{0.75, 0.93, 1};

std::vector<FrostWave::Shelter> FrostWave::_find_shelters() const {
    std::vector<Shelter> shelters;
    for (const Ref<IceSpire>& spire : spires)
        if (spire && spire->landed && !spire->is_freeing()) {
            Vec2 way = spire->global_position() - global_position();
            double far = std::max(way.length(), 1.0);
            shelters.push_back({way.angle(), std::atan2(HALF, far), far, spire});
        }
    return shelters;
}

bool FrostWave::sheltered(Vec2 point) const {
    Vec2 way = point - global_position();
    return std::ranges::any_of(_shelters, [&](const Shelter& shelter) {
        return shelter.distance < way.length() - 2 &&
               std::fabs(wrap_angle(way.angle() - shelter.angle)) <= shelter.half;
    });
}

void FrostWave::_tick(double delta) {
    bool left = spreads();
    _age += delta;
    queue_redraw();
    if (!spreads())
        return;
    if (!left)
        _shelters = _find_shelters();
    _radius += speed * delta;
    _reach();
    if (_radius >= FAR)
        queue_free();
}

void FrostWave::_reach() {
    for (const Shelter& shelter : _shelters)
        if (shelter.of && shelter.distance <= _radius)
            shelter.of->shatter(Vec2::from_angle(shelter.angle));
    for (Actor* target : Combat::friends())
        if (target->distance_to(this) <= _radius && _reached.add(target) && on_reach)
            on_reach(target, sheltered(target->global_position()));
    FxAtmos::Emit ice = FxAtmos::make(global_position(), true);
    for (int i = FxAtmos::n(14); i > 0; i--)
        if (Vec2 out = chance::direction(); !sheltered(global_position() + out * _radius))
            ice.add(FxAtmos::STREAK, out * std::min(_radius, 420.0) * chance::from(0.2, 1), out * 260,
                    chance::from(0.3, 0.6), 2, 1, FxAtmos::ICE_GLINT, 0, 8);
}

void FrostWave::_draw(Canvas& canvas) {
    if (!spreads()) {
        double share = _age / charge, beat = 0.5 + 0.5 * std::sin(_age * (8 + 10 * share));
        for (const Shelter& shelter : _find_shelters())  // marks the sheltered areas
            Lee{shelter.angle, shelter.half, shelter.distance}.draw(canvas, Color(ICE, 0.5 + 0.4 * beat));
        PrimDraw::disc(canvas, {}, lerp(22, 34, share), Color(ICE, 0.12 + 0.1 * beat), {1, 0.6});
        PrimDraw::arc(canvas, {}, lerp(26, 36, share), 0, TAU, 32, Color(ICE, 0.5 + 0.4 * beat), 2, {1, 0.6});
        return;
    }
    // The wave consists of bands, with gaps in the sheltered areas.
    struct Band {
        // Distance from the front to the band, px; width, px; opacity.
        double behind, width, alpha;
    };
    constexpr Band BANDS[] = {{46, 30, 0.18}, {22, 18, 0.3}, {8, 10, 0.5}, {2, 4, 0.8}, {0, 1.5, 1}};
    double fade = 1 - smoothstep(0.75, 1, _radius / FAR);
    int parts = 72;
    for (int i = 0; i < parts; i++) {
        double a = TAU * i / parts, b = TAU * (i + 1) / parts;
        if (!sheltered(global_position() + Vec2::from_angle((a + b) / 2) * _radius))
            for (const Band& band : BANDS)
                if (double r = _radius - band.behind; r > 0)
                    canvas.arc({}, r, a, b, 3, Color(ICE, band.alpha * fade), band.width);
    }
}
