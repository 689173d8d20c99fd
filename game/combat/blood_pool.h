#pragma once
#include "engine/canvas/node2d.h"

// A pool on the ground that hurts friends who stand in it; plain blood heals monsters.
class BloodPool : public Node2D {
public:
    double radius = 38, duration = 3;       // px, s
    double damage_ratio = 0.02, heal_ratio = 0.05;
    int level = 1;
    bool poison = false, fire = false, shock = false, salt = false;
    Id elem;
    Id base_elem() const { return fire ? "fire" : shock ? "light" : poison ? "poison" : elem; }
};
