#pragma once

#include <functional>

#include "art/bodies/face.h"
#include "art/painter/bake.h"

// Faces for the dialogue box, 64 px wide, by the light of a torch at the upper left.

namespace painter {

using Paint2 = std::function<void(Sprite&)>;

// Wall, what is behind, shoulders, face, and what lies over it: hair, beard, hat. The face's middle
// is at 33, 33; its eyes stand at 27 and 39, 31.
Sprite portrait(const Face& face, const Paint2& behind, const Paint2& clothes, const Paint2& over);

// The wall alone, in torchlight.
Sprite backdrop();

struct Sitter {
    const char* id;
    Face face;
    Paint2 behind, clothes, over;
};
void add_portraits(const std::vector<Sitter>& sitters);

}
