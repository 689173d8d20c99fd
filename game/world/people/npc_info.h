#pragma once
#include "engine/values/color.h"
#include "engine/values/value.h"

#include <string>

// Name, role and colour of a person who speaks in dialogues: a townsperson, the avatar of a demon, a soul or
// the sage.
struct NpcInfo {
    std::string who, role, shop_role;  // shop_role: replaces `role` in a town where this person keeps a shop
    Color color;
    Id face;           // id of the portrait
    Dict record = {};  // the person's whole table row

    static NpcInfo of(Id npc);  // `who` is empty if there is no such person
};
