#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

struct EnemyHit;

// A hit on any actor, to be passed to Actor::take_damage(). Overrides of that function can reduce or prevent the
// damage, for example by shields and resistances, before they pass the hit on to the base class. For hits by monsters
// on the hero's side, see `EnemyHit`.
//
//     wolf->take_damage({10});
//     wolf->take_damage({.amount = 10, .from = here, .src = "sk:leap"});
struct Hit {
    double amount = 0;
    bool crit = false;
    Vec2 from;            // px, where the hit comes from
    Id src;               // what caused it: a skill "sk:leap", a gear effect "fx:guide_axe", "dot:fire", "ally:merc"
    Id elem;              // empty: physical
    Id look;              // colours of the damage number and of a death by it: "fire", "magic"; empty: plain
    bool pierce = false;  // ignores what protects a monster, such as a shield, but not its resistance to `elem`
    const EnemyHit* enemy_hit = nullptr;  // for a hit by an enemy on the hero: that hit before any defence
};
