#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

class Actor;

// What a monster, a boss or a trap does to somebody on the hero's side, before any defence: a share
// of a reference life at the level of whoever strikes. See Combat::hurt_friend.
struct Strike {
    enum Sender : uint8_t { UNKNOWN, MONSTER, BOSS };

    double ratio = 0;
    int level = 1;
    Vec2 from;
    Id elem;                                // none: physical
    bool pierce = false;                    // can't be blocked
    Actor* by = nullptr;                    // whose own hand it was
    Actor* sent_by = nullptr;               // he, or who shot or poured it, or the boss in whose arena it struck
    Sender sender = UNKNOWN;                // a shot knows this much, however far he is
    const char* cause = nullptr;            // what a hero who dies of it reads, where nobody struck
};
