#pragma once
#include "game/fx/fx_layers.h"

#include <algorithm>

// What stands on the effect layers belongs to its place and ends when the hero leaves it. What
// belongs to a state of his own comes along and ends with that state: his flames, his storm, the
// shell round him. He never hides it.
template <class T>
T* with_hero(T* effect) {
    if (effect) {
        effect->add_to_group("with_hero"_id);
        effect->z = std::max(effect->z, FxLayers::OVER_HERO);
    }
    return effect;
}
