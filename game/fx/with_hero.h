#pragma once
#include "game/fx/fx_layers.h"

#include <algorithm>

// Marks an effect that belongs to the hero's own state (his flames, his storm, the shield around
// him). Other effects are removed when he leaves a level; a marked one goes with him and is always
// drawn in front of him. Returns the effect.
template <class T>
T* with_hero(T* effect) {
    if (effect) {
        effect->add_to_group("with_hero"_id);
        effect->z = std::max(effect->z, FxLayers::OVER_HERO);
    }
    return effect;
}
