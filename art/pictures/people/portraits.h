#pragma once

#include "art/bodies/face.h"
#include "art/painter/bake.h"

// Faces for the dialogue box, 64 px wide, by the light of a torch at the upper left.

namespace painter {

// Wall, what is behind, shoulders, face, and what lies over it: hair, beard, hat. The face's middle
// is at 33, 33; its eyes stand at 27 and 39, 31.
Sprite portrait(const Face& face, const Layer& behind, const Layer& clothes, const Layer& over);

// The wall alone, in torchlight.
Sprite backdrop();

struct Sitter {
    const char* id;
    Face face;
    Layer behind, clothes, over;
};
void add_portraits(const std::vector<Sitter>& sitters);

}
