#pragma once
#include "game/fx/fx_layers.h"

// Remembers the effect layers of the played land. A tool that draws effects elsewhere calls
// `give_back()` when it has finished.
struct LandLayers {
    Ref<Node2D> ground = FxLayers::fx_ground, air = FxLayers::fx_air;
    void give_back() const {
        FxLayers::fx_ground = ground;
        FxLayers::fx_air = air;
    }
};
