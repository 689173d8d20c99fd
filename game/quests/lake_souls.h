#pragma once
#include "engine/values/value.h"

#include <string>

// The dead who wait for a boat at the mirror lake. Each sends the hero to the place that holds him
// here; once that is cleared for this hero, he is free.
class LakeSouls {
public:
    static constexpr const char* GO = "上船";               // what the menu says when a soul has no word of his own
    static bool has(Id soul);
    static Dict info(Id soul);                              // who, role, color, region, go, boss
    static bool freed(Id soul);
    static int freed_count();
    static std::string greeting(Id soul);
    static List talk(Id soul, int n);                       // comes round again
    static Id of_region(Id region);
    static std::string boss_name(Id soul);
};
