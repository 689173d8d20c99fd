#pragma once
#include "game/fx/fx_layers.h"

// Where the played land shows its effects. Whoever draws some elsewhere gives these back when he is done.
struct LandLayers {
    Ref<Node2D> ground = FxLayers::fx_ground, air = FxLayers::fx_air;
    void give_back() const {
        FxLayers::fx_ground = ground;
        FxLayers::fx_air = air;
    }
};
