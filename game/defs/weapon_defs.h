#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>
#include <vector>

// A kind of weapon as the hero holds and swings it.
struct WeaponArt {
    Id id;
    std::string name;
    std::string tex;
    Vec2 grip;                 // where the hand holds it, in the picture
    Vec2 dmg;                  // least and most, before items count
    double interval = 0.5;     // s between blows
    double crit = 0.05;
    double reach = 34;         // px
    bool two_handed = false;
    double knock = 1;
};

class WeaponDefs {
public:
    static const std::vector<WeaponArt> LIST;

    static const WeaponArt& of(Id art);                        // the sword when there is none
    static std::string tex_of(Id art, int grade = 1);          // "" when there is none
    static Vec2 grip_of(Id art);
};
