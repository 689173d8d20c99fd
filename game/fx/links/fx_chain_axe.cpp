#include "game/fx/links/fx_chain_axe.h"

#include "game/bodies/actor.h"
#include "game/fx/fx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_layers.h"

FxChainAxe* FxChainAxe::lash(Actor* a, Actor* b, double seconds) {
    auto* chain = new FxChainAxe;
    chain->_a = a;
    chain->_b = b;
    chain->_lash_left = seconds;
    return FxLayers::add_air(chain, a->center());
}

void FxChainAxe::_ready() {
    _links = FxArt::tex("iron"_id, "chain_link"_id, 8, 4, 2);
    _axe = FxArt::tex("iron"_id, "axe_spin"_id, 16, 16, 4);
    if (_a)
        _stretch();
}

void FxChainAxe::_stretch() {
    Vec2 way = _b->center() - _a->center();
    set_global_position(_a->center());
    length = way.length();
    dir = length < 0.5 ? Vec2(1, 0) : way.normalized();
    queue_redraw();
}

void FxChainAxe::_frame(double delta) {
    if (_a.was_set()) {
        _lash_left -= delta;
        if (_lash_left <= 0 || !_a || !_b)
            return queue_free();
        return _stretch();
    }
    if (!player || player->dead)
        return queue_free();
    set_global_position(player->global_position() + Vec2(player->facing * 6, -12));
    _clock += delta;
    _spin = int(_clock * SPIN_FPS) % 4;
    queue_redraw();
}

void FxChainAxe::_draw(Canvas& canvas) {
    for (int k = 0; k < int(length / LINK_STEP); k++) {
        canvas.set_transform((dir * (LINK_STEP * k + 4)).round(), dir.angle());
        Fx::draw_cell(canvas, _links, 2, k % 2);
    }
    if (_a.was_set())
        return;
    canvas.set_transform((dir * length).round(), 0, {dir.x < 0 ? -1 : 1, 1});
    Fx::draw_cell(canvas, _axe, 4, std::max(_spin, 0));
}
