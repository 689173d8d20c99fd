#pragma once

#include "art/bodies/face.h"
#include "art/painter/bake.h"

// Faces for the dialogue box, 64 px wide, lit by a torch at the upper left.

namespace painter {

// Paints the wall, things behind the person, shoulders, face, and what covers the face: hair,
// beard, hat. The middle of the face is at 33, 33; the eyes are at 27 and 39, 31.
Sprite portrait(const Face& face, const Layer& behind, const Layer& clothes, const Layer& over);

// Only the wall, by torchlight.
Sprite backdrop();

// A portrait: the person's id and the layers for `portrait`.
struct Sitter {
    const char* id;
    Face face;
    Layer behind, clothes, over;
};
void add_portraits(const std::vector<Sitter>& sitters);

}
