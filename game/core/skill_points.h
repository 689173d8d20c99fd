#pragma once
#include "engine/values/id.h"

#include <string>

// The current hero's skill points. He gets one for each level and some as rewards, puts them into skills one by one,
// and can take all of them back at once.
class SkillPoints {
public:
    static int left();  // not spent yet
    static int spent();
    static std::string learn(Id skill);   // spends one point; returns "", or why that isn't possible
    static int reset_cost();              // price in coins; the first reset is free
    static std::string reset(int price);  // takes back all points; returns "", or why that isn't possible
};
