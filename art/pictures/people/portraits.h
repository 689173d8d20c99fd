#pragma once

#include <functional>

#include "art/painter/bake.h"

// Faces for the dialogue box, 64 px wide, by the light of a torch at the upper left.

namespace painter {

struct Face {
    const char* skin = "skin";
    const char* hair = "hair";              // also the brows
    const char* cloth = "canvas";
    const char* iris = "wood";
    double wide = 12.5, tall = 17.5;        // half the face
    double jaw = 0.72;                      // how wide the chin stays
    double neck = 5.5, shoulders = 24;
    double brow = 0;                        // inner ends down (stern) or up (sorry), px
    double lids = 0;                        // px the upper lids hang: tired, sly
    double mouth = 0;                       // corners up or down, px
    double nose = 1;
    bool lips = false;                      // a woman's
    bool old = false;
    double tilt = 0;                        // px the head hangs forward
};

using Paint2 = std::function<void(Sprite&)>;

// Wall, what is behind, shoulders, face, and what lies over it: hair, beard, hat. The face's middle
// is at 33, 33; its eyes stand at 27 and 39, 31.
Sprite portrait(const Face& face, const Paint2& behind, const Paint2& clothes, const Paint2& over);

// The wall alone, in torchlight.
Sprite backdrop();
void eye(Sprite& s, const Face& face, double x, double y, bool left);

struct Sitter {
    const char* id;
    Face face;
    Paint2 behind, clothes, over;
};
void add_portraits(const std::vector<Sitter>& sitters);

}
