#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>

class Actor;

// Blows that no armour softens: they take a share of a life. A hero who dies of one is told why.
class Toll {
public:
    static void share(Actor* body, double share, const std::string& cause, Vec2 from, Id elem = {});
    static void seep(Actor* body, double share, const std::string& cause, Color color);      // bad air: no blow that anything could answer, unless it kills
};
