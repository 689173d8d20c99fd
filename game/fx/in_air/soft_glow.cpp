#include "game/fx/in_air/soft_glow.h"

#include "game/fx/chance.h"
#include "game/ground/radial.h"

SoftGlow::SoftGlow() : _phase(chance::angle()) { material = material_shared(); }

Material::Shared SoftGlow::material_shared() { return Material::blend_only(Blend::ADD); }

void SoftGlow::paint(Canvas& canvas, Vec2 center, double radius, double squash, Color color, double alpha) {
    static const auto* disc = new Texture(radial_texture([](double d) { return (1 - d) * (1 - d); }));
    if (alpha <= 0.004 || radius <= 0.5)
        return;
    alpha = std::min(alpha, 1.0);
    // The share of the radius that is drawn. Farther out, the glow is so faint that no pixel would change.
    double seen = 1 - std::sqrt(1 / (510 * alpha * std::clamp<double>(std::max({color.r, color.g, color.b}), 0.01, 1)));
    if (seen <= 0)
        return;
    Vec2 half = Vec2(radius, radius * squash) * seen, middle = disc->size() / 2;
    canvas.region(*disc, Rect(center - half, half * 2), Rect(middle - middle * seen, disc->size() * seen),
                  Color(color, alpha));
}

void SoftGlow::_frame(double delta) {
    _clock += delta;
    if (flicker > 0)
        queue_redraw();
}

void SoftGlow::_draw(Canvas& canvas) {
    double k = 1 + (0.6 * std::sin(23 * _clock + _phase) + 0.4 * std::sin(37 * _clock + 2 * _phase)) * flicker;
    paint(canvas, {}, radius * (1 + 0.3 * (k - 1)), squash, color, strength * k);
}
