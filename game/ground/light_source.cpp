#include "game/ground/light_source.h"

#include "engine/values/random.h"

#include <cmath>

LightSource::LightSource() : _phase(Random::shared().range(0, TAU)) { add_to_group("lights"); }

LightSource* LightSource::attach(Node* parent, Color color, double radius, double energy, double flicker, Vec2 offset) {
    auto light = new LightSource;
    light->color = color;
    light->radius = radius;
    light->energy = energy;
    light->flicker = flicker;
    light->set_position(offset);
    return parent->add_child(light);
}

LightSource::Sample LightSource::sample(double seconds) const {
    if (flicker <= 0)
        return {radius, energy};
    double k = (0.6 * std::sin(7 * seconds + _phase) + 0.4 * std::sin(13 * seconds + 2 * _phase)) * flicker;
    return {radius * (1 + 0.5 * k), energy * (1 + k)};
}
