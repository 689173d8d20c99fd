#pragma once
#include "engine/values/color.h"
#include "engine/values/value.h"

#include <string>

// The name, trade and colour with which somebody speaks: townsfolk, avatars, souls, the sage.
struct NpcInfo {
    std::string who, role, tag;              // tag: under his name where he keeps a shop
    Color color;
    Id face;                                 // whose portrait he has
    Dict record = {};                        // all that his table says

    static NpcInfo of(Id npc);               // nameless when nobody is called so
};
