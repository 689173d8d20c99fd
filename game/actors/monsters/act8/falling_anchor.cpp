#include "game/actors/monsters/act8/falling_anchor.h"

#include "engine/canvas/canvas.h"

// s that the anchor lies on the ground; s in which it fades out after that; s before its landing when it gets visible
static constexpr double LIES = 0.6, FADES = 0.5, SEEN = 0.18;

FallingAnchor::FallingAnchor(double seconds)
    : _fall(seconds),
      _picture(Texture::load("assets/placeholder/monsters/parts/anchor.png")) {}

void FallingAnchor::_frame(double delta) {
    _age += delta;
    _age >= _fall + LIES + FADES ? queue_free() : queue_redraw();
}

void FallingAnchor::_draw(Canvas& canvas) {
    constexpr double HIGH = 260;  // px
    double share = std::min(_age / _fall, 1.0), gone = std::clamp((_age - _fall - LIES) / FADES, 0.0, 1.0);
    canvas.set_transform({}, 0, {1, 0.5});
    canvas.circle({}, 6 + 20 * share, {0, 0, 0, float((0.15 + 0.35 * share) * (1 - gone))}, 24);
    if (_age < _fall - SEEN)
        return;
    double lift = 16 + HIGH * std::max((_fall - _age) / SEEN, 0.0);
    canvas.set_transform({0, -std::round(lift)}, PI / 2, {2, 2});
    canvas.texture(_picture, Vec2(_picture.width(), _picture.height()) / -2.0, {1, 1, 1, float(1 - gone)});
}
