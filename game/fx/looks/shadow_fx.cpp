#include "game/fx/looks/shadow_fx.h"

#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_layers.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"

using chance::from;

static constexpr Color DIM_VIOLET{0.37, 0.25, 0.6};

void ShadowFx::smoke(Vec2 at, int count, double spread, double up, bool big) {
    auto* puffs = parts::particles(at, {.drag = 1, .air = true});
    for (int i = 0, n = FxLib::n(count); i < n; i++)
        puffs->emit({from(-spread, spread), from(-0.4 * spread, 0.2 * spread)}, {from(-12, 12), -from(0.5 * up, up)},
                    from(0.6, 1.2) * (big ? 1.4 : 1), i % 3 ? SMOKE : DIM_VIOLET, INK, big || i % 4 == 0 ? 2 : 1);
}

void ShadowFx::burst(Vec2 at, double radius, bool loud) {
    FxArt::ring(at, "magic"_id, 1.1 * radius);
    FxLib::glow(at - Vec2(0, 10), 0.7 * radius, VIOLET);
    auto* puffs = parts::particles(at, {.drag = 2, .air = true});
    for (int i = 0, n = FxLib::n(18); i < n; i++)
        puffs->emit({}, on_ground(chance::angle(), 0.55) * (from(60, 140) * radius / 32) - Vec2(0, 20), from(0.5, 1),
                    i % 3 ? SMOKE : VIOLET, INK, i % 2 ? 1 : 2);
    if (loud)
        Sfx::play("shadow_burst"_id, -4, 0.1);
}

FxTelegraph* ShadowFx::warn(Vec2 at, FxTelegraph::Shape shape, double radius, double seconds, double angle, double half,
                            double width) {
    auto* warning = new FxTelegraph;
    warning->shape = shape;
    warning->radius = radius;
    warning->duration = seconds;
    warning->dir_angle = angle;
    warning->half_angle = half;
    warning->width = width;
    return FxLayers::add_ground(warning, at);
}
