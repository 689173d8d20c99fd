#pragma once

#include <functional>

#include "art/painter/sprite.h"

namespace painter {

// Something painted over or under others.
using Layer = std::function<void(Sprite&)>;

// A face some 35 px high, by the light of a torch at the upper left.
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
    double full = 1;                        // how wide and thick they are
    bool old = false;
    double tilt = 0;                        // px the head hangs forward
};

// Ears, face, eyes, nose and mouth. The middle comes to 33, 33; the eyes stand at 27 and 38, 31.
void paint_face(Sprite& s, const Face& face);

}
