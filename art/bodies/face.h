#pragma once

#include <functional>

#include "art/painter/sprite.h"

namespace painter {

// Paints something behind or in front of other parts.
using Layer = std::function<void(Sprite&)>;

// A face about 35 px high, lit by a torch at the upper left.
struct Face {
    const char* skin = "skin";
    const char* hair = "hair";  // also for the brows
    const char* cloth = "canvas";
    const char* iris = "wood";
    double wide = 12.5, tall = 17.5;  // half the width and height of the face
    double jaw = 0.72;                // width of the chin as a share of the face's width
    double neck = 5.5, shoulders = 24;
    double brow = 0;   // px that the inner ends of the brows go down (stern), or up if negative
    double lids = 0;   // px that the upper lids hang down: tired, sly
    double mouth = 0;  // px that the corners of the mouth go up, or down if negative
    double nose = 1;
    bool lips = false;  // a woman's lips
    double full = 1;    // width and thickness of the lips
    bool old = false;
    double tilt = 0;  // px that the head leans forward
};

// Paints ears, face, eyes, nose and mouth. The middle of the face is at 33, 33; the eyes are at 27 and 38, 31.
void paint_face(Sprite& s, const Face& face);

}  // namespace painter
