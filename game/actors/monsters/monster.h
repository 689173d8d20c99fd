#pragma once
#include "game/combat/combat.h"

// Every enemy.
class Monster : public Actor {
public:
    Id kind;
    int level = 1;
    bool elite = false, champion = false;

    virtual bool is_boss() const { return false; }
    Value prm(Id key, const Value& fallback = {}) const { return fallback; }
    bool cursed(Id curse) const { return false; }
    double curse_pow(Id curse) const { return 0; }
};
