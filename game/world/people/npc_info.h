#pragma once
#include "engine/values/color.h"
#include "engine/values/value.h"

#include <string>

// What is shown of a person in dialogues and above the person's head. This can be one of the townspeople, the avatar of
// a demon, a soul of the lake, or the sage.
struct NpcInfo {
    std::string who, role, shop_role;  // `shop_role` replaces `role` in the town where this person keeps a shop
    Color color;
    Id face;           // id of the portrait
    Dict record = {};  // the person's row in the tables

    static NpcInfo of(Id npc);  // `who` is empty if there is no such person
};
