#include "game/world/lands/cold/ice_crack.h"

#include "engine/values/random.h"

IceCrack::IceCrack() : _picture(Texture::load("assets/tiles/shared/act6_crack.png")) {
    Random& random = Random::shared();
    for (int i = 0; i < 5; i++)
        _puffs.push_back({random.range(-10, 10), random.real(), random.range(0.6, 1.2)});
}

bool IceCrack::covers(Vec2 point) const {
    Vec2 way = (point - global_position()).abs();
    return way.x <= 12 && way.y <= 5;
}

void IceCrack::_frame(double delta) {
    _clock += delta;
    queue_redraw();
}

void IceCrack::_draw(Canvas& canvas) {
    canvas.texture(_picture, (_picture.size() / -2).round());
    for (const Puff& puff : _puffs) {
        double risen = std::fmod(puff.phase + 0.4 * puff.speed * _clock, 1), size = risen < 0.5 ? 1 : 2;
        Vec2 at(puff.x + 2 * risen * std::sin(1.3 * _clock + puff.x), -22 * risen);
        canvas.rect({at.round(), {size, size}}, {0.78, 0.9, 1.0, 0.55 * (1 - risen)});
    }
}
