#pragma once
#include "game/ground/ground.h"
#include "game/world/lands/land_part.h"

// A land part that changes what bodies and blows feel of the ground, for as long as its level is in play.
// It overrides those questions of Ground that it has an answer to.
class GroundPart : public LandPart, public Ground {
protected:
    void _enter() override {
        LandPart::_enter();
        _lay();
    }
    void _exit() override {
        _lift();
        LandPart::_exit();
    }
};
