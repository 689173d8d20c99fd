#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

struct EnemyHit;

// A hit on any body, as passed to Actor::take_damage(). Each override of that function applies the shields and
// resistances of its class to its copy of the hit, and passes the copy on to the base class.
//
//     wolf->take_damage({10});
//     wolf->take_damage({.amount = 10, .from = here, .src = "sk:leap"});
struct Hit {
    double amount = 0;
    bool crit = false;
    Vec2 from;
    Id src;                               // source of the damage: "sk:leap", "fx:guide_axe", "dot:fire", "ally:merc"
    Id elem;                              // empty: physical
    Id look;                              // look of its number and of a death by it: "fire", "magic"; empty: plain
    bool pierce = false;                  // ignores a monster's damage reduction and shield
    const EnemyHit* enemy_hit = nullptr;  // for hits by enemies: the same hit before any defence
};
