#pragma once
#include "engine/canvas/node2d.h"

class Player;

// The mark over the enemy that the hero aims at.
class TargetMarker : public Node2D {
public:
    Ref<Player> player;
};
