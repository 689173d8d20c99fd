#pragma once
#include "engine/values/geometry.h"

class Player;
class Skill;

// Gifts of the shadow: it fights beside a berserker, takes blows in his place, and answers for
// those who cast.
class ShadowGifts {
public:
    static bool on_attack(Player* hero, const Skill* skill);       // true: a shadow rose
    static bool dodge(Player* hero, Vec2 from);                    // true: the blow missed him
    static bool riposte(Player* hero, Vec2 from);                  // true: he cast back
    static void reset();
};
