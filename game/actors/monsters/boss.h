#pragma once
#include "game/actors/monsters/monster.h"

class Boss : public Monster {
public:
    bool is_boss() const override { return true; }
};
