#pragma once
#include "engine/values/value.h"

#include <string>

// The souls of the dead who wait for a boat at the mirror lake. Each soul can leave when the hero has cleared a certain
// region.
class LakeSouls {
public:
    static constexpr const char* GO = "上船";  // option that starts the journey, if a soul's record has no "go"
    static bool has(Id soul);
    static Dict info(Id soul);   // the soul's record in data/quests/mirror_lake.json
    static bool freed(Id soul);  // whether the hero has cleared the soul's region
    static int freed_count();
    static std::string greeting(Id soul);
    // The lines of the soul's tale number `n`, counted from 0. After the last tale, the first is told again.
    static List talk(Id soul, int n);
    static Id of_region(Id region);  // the soul that is free when this region is cleared; may be empty
    static std::string boss_name(Id soul);
};
