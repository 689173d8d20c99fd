#pragma once

#include "art/bodies/outfit.h"
#include "art/painter/bake.h"

// Body plans that several kinds of monster share.

namespace painter {

inline std::string monster(std::string_view kind) { return text("assets/placeholder/monsters/{}.png", kind); }

// A skeleton on two legs; the ribs are stamped on its trunk.
struct Bones {
    const char* bone = "bone";
    const char* cloth = "red";
    const char* eyes = "glow";
    Build build{.height = 28, .shoulder = 4.2, .waist = 2, .hip = 2.6, .arm = 0.85, .leg = 0.9, .legs = 0.38,
                .trunk = 0.3, .head_x = 0.5};
    Pose pose{.hand = {5, -13}, .other = {-5.6, -9.4}};
};
Sprite skeleton(const Bones& bones, const Extra& behind = {}, const Extra& front = {});
// A skeleton that draws a bow. The arrow points where the game holds the weapon.
Sprite bone_archer(Bones bones, const Extra& behind, const Extra& front);

// Marks the legs of a four-legged body as limbs, by the columns where the second, third and fourth leg begin.
void four_legs(Sprite& legs, int hind, int middle, int fore);

// Fingers or claws that spread from a hand.
void claws(Sprite& s, const char* ramp, int level, double x, double y, double direction, double length,
           double thick = 1.4, int fingers = 4);

// A hound with a mane of flames or thorns along its back.
Sprite hound(const char* hide, const char* mane, const char* teeth, bool runs = false);
// Adds the images of a hound: standing, crouched before a leap, and stretched in the leap.
void add_hound(const char* kind, std::function<Sprite(bool runs)> paint);

// A small imp, painted in letters.
Sprite imp(const char* hide, const char* horn, const char* wings, const char* eyes = "glow");

}
