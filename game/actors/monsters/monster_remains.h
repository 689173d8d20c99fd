#pragma once
#include "game/combat/combat.h"

// What stays of a monster on the ground while its corpse can still be used.
class MonsterRemains : public Node2D {
public:
    static MonsterRemains* of(Monster* monster) {
        return Combat::add_ground(new MonsterRemains, {});
    }
};
