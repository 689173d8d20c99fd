#pragma once
#include "game/actors/actor.h"

// A creature that the necromancer raised.
class Minion : public Actor {
public:
    Vec2 follow_offset{-20, 6};             // px behind the hero, as he faces
    Ref<Actor> target;
};
