#include "game/fx/links/fx_bolt.h"

#include "engine/values/random.h"
#include "game/bodies/actor.h"
#include "game/fx/fx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_layers.h"

FxBolt* FxBolt::link(FxLinkEnd from, Vec2 from_offset, FxLinkEnd to, double seconds, Id family) {
    auto* bolt = new FxBolt;
    bolt->from = from;
    bolt->from.point += from_offset;
    bolt->to = to;
    if (auto* actor = dynamic_cast<Actor*>(to.node.get()))
        bolt->to.point += Vec2(0, -actor->body_height * 0.5);
    bolt->duration = seconds * FxArt::BOLT_LINGER;
    bolt->texture = FxArt::tex(family, "bolt"_id, 16, 9, 6);
    return FxLayers::add_air(bolt, {});
}

void FxBolt::_ready() {
    material = Material::blend_only(Blend::ADD);
    _seed = Random::shared().raw();
}

void FxBolt::_frame(double delta) {
    _clock += delta;
    if (_clock >= duration || from.gone() || to.gone())
        return queue_free();
    int now = int(_clock * 20);
    if (now != _flicker) {
        _flicker = now;
        queue_redraw();
    }
}

void FxBolt::_draw(Canvas& canvas) {
    if (!texture || from.gone() || to.gone())
        return;
    Vec2 start = from.at() - global_position(), way = to.at() - from.at();
    int n = std::max(int(std::ceil(way.length() / STEP)), 1), dim = _clock > 0.6 * duration;
    Random random(_seed + uint64_t(_flicker + 1));
    for (int i = 0; i < n; i++) {
        int shape = int(random.raw() % SHAPES);
        bool mirrored = random.raw() % 2 == 0;
        canvas.set_transform((start + way * ((i + 0.5) / n)).round(), way.angle(), {1, mirrored ? -1 : 1});
        Fx::draw_cell(canvas, texture, 2 * SHAPES, shape * 2 + dim);
    }
}
