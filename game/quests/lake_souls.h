#pragma once
#include "engine/values/value.h"

#include <string>

// The dead who wait for a boat at the mirror lake. Something in another region keeps each soul from leaving. It is
// free once the hero has cleared that region.
class LakeSouls {
public:
    static constexpr const char* GO = "上船";  // entry in the menu if the soul has no text of its own
    static bool has(Id soul);
    static Dict info(Id soul);  // who, role, color, region, go, boss
    static bool freed(Id soul);
    static int freed_count();
    static std::string greeting(Id soul);
    static List talk(Id soul, int n);  // after the last talk, the first comes again
    static Id of_region(Id region);
    static std::string boss_name(Id soul);
};
