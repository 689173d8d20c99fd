#pragma once

#include "art/painter/bake.h"

// Objects in the world that the hero uses for quests: assets/quest/<kind>.png. An object that
// changes by it also has <kind>_used.png, painted with `used` set.
inline void add_thing(const char* kind, painter::Picture (*paint)()) {
    painter::add_picture(painter::text("assets/quest/{}.png", kind), 0, 0, paint);
}
inline void add_thing(const char* kind, painter::Picture (*paint)(bool used)) {
    for (bool used : {false, true})
        painter::add_picture(painter::text("assets/quest/{}{}.png", kind, used ? "_used" : ""), 0, 0,
                             [=] { return paint(used); });
}
