#pragma once

#include <functional>

#include "art/bodies/biped.h"

namespace painter {

// The clothes of a two-legged figure, as ramps. An empty ramp leaves a part out.
struct Outfit {
    const char* skin = "skin";
    const char* trunk = "canvas";
    const char* sleeve = "";  // empty: bare arms
    double sleeved = 1;       // share of the arm that the sleeve covers
    const char* glove = "";
    const char* trousers = "earth";
    const char* boots = "leath";
    const char* skirt = "";    // a robe, a skirt or the tails of a coat
    double hem = 2, wide = 6;  // px above the ground; half the width there
    const char* belt = "";
    const char* cape = "";
    const char* apron = "";
    int level = 3;
    bool legs = true;
};

using Extra = std::function<void(Sprite&, const Biped&)>;

// Paints a whole figure: things behind it, the body in its clothes, the head, and things in front.
Sprite dressed(int width, int height, const Build& build, const Pose& pose, const Outfit& outfit, const Sprite& head,
               double chin = 1, const Extra& behind = {}, const Extra& before_head = {}, const Extra& front = {});

// The same head from behind: hair in place of the face, or a bald skull. `skin` is the ramp of the skin.
Sprite nape(const Sprite& head, std::string_view skin);
// The same clothes from behind: a cape hides the rest, an apron is invisible.
Outfit worn_behind(Outfit outfit);

// Removes the empty rows above the figure, and as many empty columns on the left as on the right,
// because the game places a body by the middle of its lower edge.
Sprite standing(const Sprite& sprite);

// A crouching figure: removes `rows` rows from row `from` on, and lowers everything above them.
Sprite sunk(const Sprite& sprite, int from, int rows);

}  // namespace painter
