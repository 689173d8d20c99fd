#include "game/fx/on_ground/fx_telegraph.h"

#include "engine/tree/clock.h"
#include "game/core/sfx.h"
#include "game/fx/fx_layers.h"
#include "game/fx/prim_draw.h"
#include "game/ground/light_source.h"

FxTelegraph* FxTelegraph::circle(Vec2 at, double radius, double seconds) {
    auto* warning = new FxTelegraph;
    warning->radius = radius;
    warning->duration = seconds;
    return FxLayers::add_ground(warning, at);
}

FxTelegraph* FxTelegraph::line(Vec2 from, Vec2 dir, double length, double width, double seconds) {
    auto* warning = new FxTelegraph;
    warning->shape = LINE;
    warning->radius = length;
    warning->width = width;
    warning->dir_angle = dir.angle();
    warning->duration = seconds;
    return FxLayers::add_ground(warning, from);
}

void FxTelegraph::_ready() {
    Sfx::play("enemy_warn"_id, -3);
    bool round = shape == CIRCLE;
    LightSource::attach(this, {1, 0.75, 0.7}, radius * (round ? 1.15 : 0.7), 0.45, 0,
                        round ? Vec2() : Vec2::from_angle(dir_angle) * radius * 0.5);
}

void FxTelegraph::_frame(double delta) {
    t += delta * pace;
    if (t >= duration + 0.05)
        return queue_free();
    queue_redraw();
}

std::vector<Vec2> FxTelegraph::_outline(double reach) const {
    Vec2 d = Vec2::from_angle(dir_angle);
    if (shape == LINE) {
        Vec2 side = Vec2(-d.y, d.x) * (width / 2);
        return {side, d * reach + side, d * reach - side, -side};
    }
    std::vector<Vec2> points{{}};
    for (int k = 0; k <= 12; k++)
        points.push_back(Vec2::from_angle(dir_angle - half_angle + 2 * half_angle * k / 12) * reach);
    return points;
}

void FxTelegraph::_draw(Canvas& canvas) {
    double p = duration > 0 ? std::clamp(t / duration, 0.0, 1.0) : 1;
    Color edge = p < 0.8 || int(t * 20) % 2 == 0 ? EDGE : Color(1, 0.8, 0.6);
    bool highlighted = Clock::ms() < highlight_until;
    modulate = WHITE;
    if (highlighted) {
        double k = 0.5 + 0.5 * std::sin(double(Clock::ms()) * 0.02);
        modulate = {1 + 0.6 * k, 1 + 0.6 * k, 1 + 0.4 * k};
        Color gold(GLOW, 0.55 + 0.45 * k);
        if (shape == CIRCLE)
            PrimDraw::arc(canvas, {}, radius + 2, 0, TAU, 40, gold, 2);
        else
            PrimDraw::line(canvas, _outline(radius + 2), gold, 2, true);
    }
    if (shape == CIRCLE) {
        auto triangles = [](double r) { return std::clamp(int(std::round(r * 0.4)), 16, 48); };
        PrimDraw::disc(canvas, {}, radius, FILL, {1, 1}, triangles(radius));
        if (p > 0.02)
            PrimDraw::disc(canvas, {}, radius * p, INNER, {1, 1}, triangles(radius * p));
        PrimDraw::arc(canvas, {}, radius, 0, TAU, 40, edge);
        return;
    }
    PrimDraw::fill(canvas, _outline(radius), FILL);
    if (p > 0.05)
        PrimDraw::fill(canvas, _outline(radius * p), INNER);
    PrimDraw::line(canvas, _outline(radius), edge, 1, true);
}
