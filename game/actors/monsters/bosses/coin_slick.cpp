#include "game/actors/monsters/bosses/coin_slick.h"

#include "engine/values/random.h"

CoinSlick::CoinSlick(double radius, double seconds)
    : _radius(radius),
      _left(seconds),
      _image(Texture::load("assets/tiles/shared/act6_coins.png")) {
    Random& random = Random::shared();
    for (int i = 0; i < 4; i++)
        _coins.push_back(Vec2::from_angle(random.range(0, TAU)) * Vec2(1, 0.5) * (random.range(0.1, 0.6) * radius));
}

void CoinSlick::_frame(double delta) {
    _clock += delta;
    _left -= delta;
    if (_left <= 0)
        return queue_free();
    queue_redraw();
}

void CoinSlick::_draw(Canvas& canvas) {
    double there = std::min(_left / 0.8, 1.0);
    canvas.set_transform({}, 0, {1, 0.5});
    canvas.circle({}, _radius, {0.8, 0.93, 1.0, there * (0.125 + 0.025 * std::sin(3 * _clock))}, 40);
    canvas.ring({}, _radius, {0.85, 0.96, 1.0, 0.35 * there}, 1, 40);
    canvas.set_transform(Vec2());
    for (Vec2 coin : _coins)
        canvas.texture(_image, (coin - _image.size() / 2).round(), {1, 1, 1, there});
}
