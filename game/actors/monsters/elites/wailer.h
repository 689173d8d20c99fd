#pragma once
#include "game/actors/monsters/ai/reviver.h"

// Brings back the drowned, and her wail makes them run.
class Wailer : public Reviver {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;

private:
    double _rally_cd = 0;                   // s
};
