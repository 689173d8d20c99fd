#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

class Actor;

// A hit by a monster, a boss or a trap on a member of the hero's side, before any defence. Pass it to
// Combat::hurt_friend(). It becomes a `Hit`, which has the final damage.
struct EnemyHit {
    enum SenderKind : uint8_t { UNKNOWN, MONSTER, BOSS };

    double ratio = 0;  // damage, as a share of Progression::ref_life() at `level`
    int level = 1;     // of the attacker
    Vec2 from;
    Id elem;                           // empty: physical
    bool pierce = false;               // can't be blocked
    Actor* attacker = nullptr;         // attacker, if it hit with its own body
    Actor* sender = nullptr;           // `attacker`, or the actor that shot or made it, or the boss whose arena it is
    SenderKind sender_kind = UNKNOWN;  // known even if `sender` is gone
    Id cause;  // row of data/deaths.json that a hero reads who dies of this hit; empty: names the killer
};
