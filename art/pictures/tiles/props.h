#pragma once

#include "art/pictures/tiles/land.h"

// PROP(name) { ... } draws one thing of the landscape, in the materials of `land`. It stands on the
// bottom row of its picture, in the middle.
#define PROP(name)                                                                     \
    static painter::Picture paint_##name(const land::Land& land);                      \
    static const land::PropDeclared declared_##name(#name, paint_##name);              \
    static painter::Picture paint_##name([[maybe_unused]] const land::Land& land)

namespace land {

using PaintProp = Picture (*)(const Land&);

struct PropDeclared {
    PropDeclared(const char* name, PaintProp paint);
};

// The stone, wood and leaves that props of this land are made of.
const char* stone_of(const Land& land);
const char* leaf_of(const Land& land);

// Ends a thing: no lone pixels, the outline, and moss or earth at the foot.
Picture finished(Sprite& s);

}
