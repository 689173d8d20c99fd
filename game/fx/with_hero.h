#pragma once
#include "game/fx/fx_layers.h"

#include <algorithm>

// Marks an effect as a part of the hero, for example a shield around him. `World::clear_effects` doesn't free it, and
// its z is at least `FxLayers::OVER_HERO`. Returns the effect.
template <class T>
T* with_hero(T* effect) {
    if (effect) {
        effect->add_to_group("with_hero"_id);
        effect->z = std::max(effect->z, FxLayers::OVER_HERO);
    }
    return effect;
}
