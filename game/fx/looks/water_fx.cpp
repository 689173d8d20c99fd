#include "game/fx/looks/water_fx.h"

#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"

using chance::from;

void WaterFx::splash(Vec2 at, int count, double spread, double power) {
    auto* drops = parts::particles(at, {.gravity = 360, .drag = 1.2, .air = true, .bounce = 0});
    for (int i = 0, n = FxLib::n(count); i < n; i++) {
        Vec2 out = on_ground(chance::angle(), 0.6);
        drops->emit(out * from(0.2 * spread, spread), out * from(60, 160) * power, from(0.35, 0.7),
                    i % 2 ? LIGHT : FOAM, FOAM_DARK, i % 3 ? 1 : 2, from(60, 170) * power);
    }
}
