#pragma once

#include <functional>

#include "art/bodies/biped.h"

namespace painter {

// What somebody on two legs wears, by ramps; an empty one isn't there.
struct Outfit {
    const char* skin = "skin";
    const char* trunk = "canvas";
    const char* sleeve = "";                // empty: bare arms
    double sleeved = 1;                     // share of the arm it covers
    const char* glove = "";
    const char* trousers = "earth";
    const char* boots = "leath";
    const char* skirt = "";                 // a robe, a skirt or the tails of a coat
    double hem = 2, wide = 6;               // px above the ground; half its width there
    const char* belt = "";
    const char* cape = "";
    const char* apron = "";
    int level = 3;
    bool legs = true;
};

using Extra = std::function<void(Sprite&, const Biped&)>;

// A whole figure: what is behind it, the body in its clothes, the head, what is in front.
Sprite dressed(int width, int height, const Build& build, const Pose& pose, const Outfit& outfit, const Sprite& head, double chin = 1,
               const Extra& behind = {}, const Extra& before_head = {}, const Extra& front = {});

// The same head from behind: hair where the face was, or a bald skull. `skin` is its ramp.
Sprite nape(const Sprite& head, std::string_view skin);
// What he wears, seen from there: a cape hides the rest, an apron is out of sight.
Outfit worn_behind(Outfit outfit);

// Without the empty columns at both sides, as many left as right, and the empty rows above: the
// game sets a body down by the middle of its lower edge.
Sprite standing(const Sprite& sprite);

// Crouched: `rows` rows from `from` on are gone, and what is above them stands lower.
Sprite sunk(const Sprite& sprite, int from, int rows);

}
