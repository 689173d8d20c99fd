#pragma once
#include "engine/canvas/node2d.h"

class Monster;

// What stays of a monster on the ground while its corpse can still be used.
class MonsterRemains : public Node2D {
public:
    static MonsterRemains* of(Monster* monster);       // placed on the ground layer
};
