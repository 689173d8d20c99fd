#pragma once
#include "engine/canvas/node2d.h"

class Player;

// Shows on the ground where a skill will strike.
class AimPreview : public Node2D {
public:
    Ref<Player> player;
    void clear() {}
};
