#include "game/actors/monsters/act8/falling_anchor.h"

#include "engine/canvas/canvas.h"

FallingAnchor::FallingAnchor(double seconds)
    : _fall(seconds),
      _image(Texture::load("assets/placeholder/monsters/parts/anchor.png")) {}

void FallingAnchor::_frame(double delta) {
    _age += delta;
    _age >= _fall + LIE_TIME + FADE_TIME ? queue_free() : queue_redraw();
}

void FallingAnchor::_draw(Canvas& canvas) {
    constexpr double DROP_HEIGHT = 260;  // px
    double share = std::min(_age / _fall, 1.0), gone = std::clamp((_age - _fall - LIE_TIME) / FADE_TIME, 0.0, 1.0);
    canvas.set_transform({}, 0, {1, 0.5});
    canvas.circle({}, 6 + 20 * share, {0, 0, 0, float((0.15 + 0.35 * share) * (1 - gone))}, 24);
    if (_age < _fall - VISIBLE_TIME)
        return;
    double lift = 16 + DROP_HEIGHT * std::max((_fall - _age) / VISIBLE_TIME, 0.0);
    canvas.set_transform({0, -std::round(lift)}, PI / 2, {2, 2});
    canvas.texture(_image, Vec2(_image.width(), _image.height()) / -2.0, {1, 1, 1, float(1 - gone)});
}
