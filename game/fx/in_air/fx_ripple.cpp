#include "game/fx/in_air/fx_ripple.h"

#include "game/fx/fx_art.h"
#include "game/fx/fx_layers.h"

static Material::Shared ripple_material() {
    static const auto* material = new Material::Shared(Material::make({
        .name = "ripple",
        .source = R"(
uniform float prog;
uniform float strength;
void fragment(inout vec4 color) {
    vec2 pixel = vec2(abs(dFdx(screen_uv.x)), abs(dFdy(screen_uv.y)));
    vec2 d = uv * 2.0 - 1.0;
    float k = (1.0 - smoothstep(0.0, 0.22, abs(length(d) - prog))) * (1.0 - prog);
    vec2 inward = -floor(normalize(d + 0.0001) * k * strength + 0.5);
    vec3 below = texture(screen, screen_uv + inward * pixel).rgb;
    color = k < 0.02 ? vec4(0.0) : vec4(below + color.rgb * k * 0.12, 1.0);
}
)",
        .per_item = {"prog", "strength"},
        .reads_screen = true,
    }));
    return *material;
}

static const bool early = Material::early([] { return ripple_material(); });

void FxRipple::spawn(Vec2 pos, double radius, double strength, double life, Id elem) {
    if (_live.size() >= MAX)
        return;
    auto* ripple = new FxRipple;
    ripple->radius = radius;
    ripple->strength = strength;
    ripple->life = life * FxArt::LIGHT_LINGER * 0.6;
    ripple->tint = FxArt::LIGHT[FxArt::ramp(elem)];
    FxLayers::add_air(ripple, pos - Vec2(0, 4));
    _live.add(ripple);
}

void FxRipple::prewarm() {
    auto* ripple = new FxRipple;
    ripple->radius = 4000;
    ripple->strength = 0;
    ripple->life = 0.05;
    ripple->tint = BLACK;
    FxLayers::add_air(ripple, {});
}

void FxRipple::_enter() {
    z = 2;
    material = ripple_material();
    set_input("strength"_id, strength);
    _show();
}

void FxRipple::_show() {
    double left = 1 - _clock / life;
    set_input("prog"_id, 1 - left * left);
}

void FxRipple::_frame(double delta) {
    _clock += delta;
    if (_clock >= life)
        return queue_free();
    _show();
}

void FxRipple::_draw(Canvas& canvas) { canvas.rect({-radius, -0.55 * radius, 2 * radius, 1.1 * radius}, tint); }
