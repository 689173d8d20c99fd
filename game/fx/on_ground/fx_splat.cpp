#include "game/fx/on_ground/fx_splat.h"

#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx_layers.h"
#include "game/fx/looks/brood_colors.h"
#include "game/fx/prim_draw.h"

// Age at which a splat has its full size, starts to fade, and is gone, s.
static constexpr double GROWN = 0.125, DRIES = 2.5, GONE = 4;

void FxSplat::spawn(Vec2 at, double size) {
    std::erase_if(_live, [](const Ref<FxSplat>& splat) { return !splat || splat->is_freeing(); });
    if (int(_live.size()) >= MOST) {
        _live.front()->free_now();
        _live.erase(_live.begin());
    }
    auto* splat = new FxSplat;
    splat->_r = 2 * size;
    _live.push_back(FxLayers::add_ground(splat, at));
    if (chance::of(0.35))
        Sfx::play("brood_splat"_id, -14, 0.2);
}

void FxSplat::_ready() {
    for (Drop& drop : _drops)
        drop = {on_ground(chance::angle()) * (_r * chance::from(1.2, 2)), chance::from(1, 2)};
}

void FxSplat::_frame(double delta) {
    _clock += delta;
    if (_clock >= GONE)
        return queue_free();
    if (_clock <= GROWN + delta || _clock >= DRIES)
        queue_redraw();
}

void FxSplat::_draw(Canvas& canvas) {
    double k = std::min(_clock / GROWN, 1.0), a = 0.9 * std::clamp((GONE - _clock) / (GONE - DRIES), 0.0, 1.0);
    for (const Drop& drop : _drops)
        PrimDraw::disc(canvas, (drop.at * k).round(), drop.r, Color(brood_colors::BLOOD, a), {1, 0.6}, 8);
    PrimDraw::disc(canvas, {}, _r * k, Color(brood_colors::BLOOD, a), {1, 0.5}, 16);
    PrimDraw::disc(canvas, Vec2(-_r * 0.25, -_r * 0.12).round(), _r * k * 0.45, Color(brood_colors::FLESH, 0.7 * a),
                   {1, 0.4}, 10);
}
