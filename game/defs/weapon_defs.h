#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>
#include <vector>

// A kind of weapon: its image, and how the hero fights with it.
struct WeaponArt {
    Id id;
    std::string name;
    std::string tex;        // file of the image
    Vec2 grip;              // px in the image, point that is in the hand
    Vec2 dmg;               // lowest and highest damage; Player::apply_stats() replaces them for the hero
    double interval = 0.5;  // s between two attacks
    double crit = 0.05;     // chance of a critical hit
    double reach = 34;      // px
    bool two_handed = false;
    double knock = 1;  // factor on the knockback of its hits
};

// All kinds of weapons.
class WeaponDefs {
public:
    static const std::vector<WeaponArt> LIST;

    static const WeaponArt& of(Id art);                // the sword for an unknown id
    static std::string tex_of(Id art, int grade = 1);  // image for this grade (1 to 3); "" for an unknown id
    static Vec2 grip_of(Id art);
};
