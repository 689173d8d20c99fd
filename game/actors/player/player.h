#pragma once
#include "game/actors/actor.h"
#include "game/actors/player/set_fx.h"

// The hero.
class Player : public Actor {
public:
    SetFx* setfx = nullptr;
    double mstat(Id key) const { return 0; }
};
