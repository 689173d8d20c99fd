#pragma once
#include "engine/canvas/node2d.h"

// A missile of either side.
class Projectile : public Node2D {
public:
    enum Kind : uint8_t { ARROW, FIREBALL, BONE, BLOOD, POISON, BONE_BOLT, FIRE_ARROW, SPARK, MAGIC, ICE, TOOTH, BONE_SPEAR, SPIRIT };
    Kind kind = ARROW;
    Vec2 dir{1, 0};
    double speed = 224, range_px = 288;     // px/s, px
    double damage_ratio = 0.04;
    double height = 12;                     // px
    bool pierce = false, burn = false, boss = false;
    Id elem;
    int level = 1;
};
