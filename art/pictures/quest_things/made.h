#pragma once

#include "art/painter/bake.h"

// What the hero walks up to on his errands: assets/quest/<kind>.png. What changes by it also has
// <kind>_used.png, painted with true.
inline void add_thing(const char* kind, painter::Picture (*paint)()) {
    painter::add_picture(painter::text("assets/quest/{}.png", kind), 0, 0, paint);
}
inline void add_thing(const char* kind, painter::Picture (*paint)(bool used)) {
    for (bool used : {false, true})
        painter::add_picture(painter::text("assets/quest/{}{}.png", kind, used ? "_used" : ""), 0, 0, [=] { return paint(used); });
}
