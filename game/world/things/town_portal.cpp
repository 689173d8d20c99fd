#include "game/world/things/town_portal.h"

#include "engine/values/random.h"
#include "game/fx/in_air/soft_glow.h"

namespace {

struct PortalLayer {
    double scale;
    Color red, blue;
};
// clang-format off
constexpr PortalLayer LAYERS[] = {
    {1.0,  {1.0, 0.25, 0.15, 0.35},  {0.35, 0.7, 1.0, 0.35}},
    {0.78, {0.85, 0.08, 0.06, 0.45}, {0.1, 0.35, 0.95, 0.45}},
    {0.5,  {0.25, 0.0, 0.02, 0.5},   {0.0, 0.04, 0.25, 0.5}},
};
// clang-format on

constexpr Color DEPTH{0.03, 0.01, 0.06};
// The spiral inside the portal.
constexpr int ARMS = 3, STEPS = 9;  // arms; lines in each arm
constexpr double TURN = 1.7;        // rad/s at which the arms turn
constexpr double REACH = 2.6;       // rad by which an arm turns between the rim and the centre

}  // namespace

TownPortal::TownPortal(bool clear) : clear(clear) {
    material = Material::blend_only(Blend::ADD);
    Random& random = Random::shared();
    for (Spark& spark : _sparks)
        spark = {random.range(0, TAU), random.real(), random.range(0.4, 0.8)};
    _glow = add_child(new SoftGlow);
    _glow->behind_parent = true;
    _glow->squash = 0.35;
    _glow->strength = 0.3;
    _glow->color = clear ? Color(0.2, 0.5, 1.0) : Color(0.9, 0.15, 0.1);
    _glow->radius = 0;
}

void TownPortal::_frame(double delta) {
    _age += delta;
    for (Spark& spark : _sparks) {
        spark.phase += spark.speed * delta;
        if (spark.phase > 1)
            spark = {Random::shared().range(0, TAU), 0, spark.speed};
    }
    if (double radius = 1.6 * W * _open(); radius != _glow->radius) {
        _glow->radius = radius;
        _glow->queue_redraw();
    }
    if (_age < OPEN_TIME || _steps.step() > 0)
        queue_redraw();
}

void TownPortal::_draw(Canvas& canvas) {
    double pulse = 1 + 0.06 * std::sin(5 * _age);
    auto oval = [&](double scale, Color color) {
        double w = W * _open() * scale * pulse, h = H * scale;
        if (w < 0.1)
            return;
        canvas.set_transform({0, -H}, 0, {w / h, 1});
        canvas.circle({}, h, color, 40);
    };
    auto shade = [&](double scale, double alpha) {
        canvas.set_blend(Blend::NORMAL);
        oval(scale, DEPTH.with_alpha(alpha));
        canvas.set_blend(Blend::ADD);
    };
    shade(0.9, 0.8);  // otherwise the ground would be visible through the portal
    for (const PortalLayer& layer : LAYERS) {
        if (layer.scale == LAYERS[2].scale)
            shade(0.62, 0.55);
        oval(layer.scale, clear ? layer.blue : layer.red);
    }
    canvas.set_transform(Transform());
    Color color = clear ? Color(0.6, 0.85, 1.0) : Color(1.0, 0.6, 0.4);
    _whirl(canvas, color, W * _open() * pulse);
    for (const Spark& spark : _sparks) {
        Vec2 at{std::cos(spark.angle) * W * _open() * std::sin(PI * spark.phase) * 1.1, -2 * H * spark.phase};
        canvas.rect({at.floor(), {1, 1}}, color.with_alpha(0.8 * (1 - spark.phase)));
    }
}

// Draws a turning spiral of light. `w`: half the width of the portal, px.
void TownPortal::_whirl(Canvas& canvas, Color color, double w) const {
    for (int arm = 0; arm < ARMS; arm++) {
        Vec2 last;
        for (int i = 0; i <= STEPS; i++) {
            double in = double(i) / STEPS, turn = arm * TAU / ARMS + TURN * _age + REACH * in,
                   far = 0.97 * (1 - in * in * 0.8);
            Vec2 at = Vec2{std::cos(turn) * w * far, std::sin(turn) * H * far - H}.round();
            if (i > 0)
                canvas.line(last, at, color.with_alpha(0.8 - 0.5 * in), i < STEPS / 2 ? 2 : 1);
            last = at;
        }
    }
}
