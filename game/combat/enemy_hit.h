#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

class Actor;

// A hit by a monster, a boss or a trap on a member of the hero's side, before any defence. Pass it to
// Combat::hurt_friend(). The victim applies its defences and creates a `Hit` with the damage that is left.
//
//     Combat::hurt_friend(hero, {.ratio = 0.1, .level = level, .from = global_position(), .elem = "fire"});
struct EnemyHit {
    enum SenderKind : uint8_t { UNKNOWN, MONSTER, BOSS };

    double ratio = 0;           // basic damage, as a share of the life of a typical hero at `level`
    int level = 1;              // of the attacker
    Vec2 from;                  // px, where the hit comes from
    Id elem;                    // empty: physical
    bool pierce = false;        // can't be blocked
    Actor* attacker = nullptr;  // the monster, if it hits by itself; null for shots, pools, blasts and traps
    Actor* sender = nullptr;    // who is responsible: `attacker`, or the monster that fired the shot or made the pool
    SenderKind sender_kind = UNKNOWN;  // what sent the hit; usually UNKNOWN for pools, blasts and traps
    Id cause;                          // row of data/deaths.json for the death screen; usually empty
};
