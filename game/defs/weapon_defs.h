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
    Vec2 grip;              // px in the image, where the hand holds it
    Vec2 dmg;               // lowest and highest damage, without items
    double interval = 0.5;  // s between blows
    double crit = 0.05;
    double reach = 34;  // px
    bool two_handed = false;
    double knock = 1;  // factor on the knockback
};

class WeaponDefs {
public:
    static const std::vector<WeaponArt> LIST;

    static const WeaponArt& of(Id art);                // the sword for an unknown id
    static std::string tex_of(Id art, int grade = 1);  // file of the image; "" for an unknown id. grade: 1 to 3
    static Vec2 grip_of(Id art);
};
