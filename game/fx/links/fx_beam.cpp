#include "game/fx/links/fx_beam.h"

#include "game/fx/chance.h"
#include "game/fx/fx_layers.h"

FxBeam* FxBeam::link(Node2D* from, Vec2 from_offset, FxLinkEnd to, double seconds, Color color, Color core,
                     bool below) {
    auto* beam = new FxBeam;
    beam->from = {from, from_offset};
    beam->to = to;
    beam->duration = seconds;
    beam->color = color;
    beam->core = core;
    return below ? FxLayers::add_ground(beam, {}) : FxLayers::add_air(beam, {});
}

void FxBeam::_ready() { material = Material::blend_only(Blend::ADD); }

void FxBeam::_frame(double delta) {
    _clock += delta;
    if (_clock >= duration || from.gone() || to.gone())
        return queue_free();
    _next -= delta;
    if (_next > 0)
        return;
    _next = 0.05;
    Vec2 a = from.at(), way = to.at() - a, side = way.orthogonal().normalized();
    int n = std::max(int(way.length() / 8), 2);
    _points.clear();
    for (int i = 0; i <= n; i++)
        _points.push_back((a + way * (double(i) / n) + side * (i > 0 && i < n ? chance::from(-2.5, 2.5) : 0)).round());
    queue_redraw();
}

void FxBeam::_draw(Canvas& canvas) {
    if (_points.size() < 2)
        return;
    canvas.polyline(_points, Color(color, 0.6), 3);
    canvas.polyline(_points, core, 1);
}
