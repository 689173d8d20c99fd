#include "game/fx/in_air/fx_glow.h"

#include "game/fx/in_air/soft_glow.h"
#include "game/ground/light_source.h"

static constexpr double SIZE = 1.15, PEAK = 0.55;

void FxGlow::_ready() {
    Fx::_ready();
    material = SoftGlow::material_shared();
    _shine();
}

void FxGlow::_step(double delta) { _shine(); }

void FxGlow::_shine() {
    double fade = 1 - 0.75 * progress();
    if (!_light)
        _light = LightSource::attach(this, color, 0, 0);
    _light->radius = radius * (1 + (grow - 1) * progress()) * 2.5;
    _light->energy = 0.7 * fade;
}

void FxGlow::_draw(Canvas& canvas) {
    double p = progress();
    SoftGlow::paint(canvas, {}, std::round(radius * (1 + (grow - 1) * p) * SIZE), squash, color, PEAK * (1 - 0.75 * p));
}
