#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>

class Actor;

// Damage that no armour reduces: a share of the body's full life. A hero who dies of it reads `cause`, a row of
// data/deaths.json.
class TrueDamage {
public:
    static void hit(Actor* body, double share, Id cause, Vec2 from, Id elem = {});
    // Damage by bad air. It doesn't count as a hit, so nothing reacts to it, unless it kills.
    static void drain(Actor* body, double share, Id cause, Color color);
};
