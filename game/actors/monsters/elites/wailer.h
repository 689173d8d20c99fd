#pragma once
#include "game/actors/monsters/ai/reviver.h"

// An elite that revives drowned monsters. It also wails to make itself and the monsters of its family near it faster
// for a while.
class Wailer : public Reviver {
protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;

private:
    double _rally_cd = 0;  // s
};
