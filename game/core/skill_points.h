#pragma once
#include "engine/values/id.h"

#include <string>

// The current hero's skill points. Each level brings one; they are spent one by one on skills and can be
// refunded all at once.
class SkillPoints {
public:
    static int left();  // not spent yet
    static int spent();
    static std::string learn(Id skill);   // spends one point; returns "" or why that isn't possible
    static int reset_cost();              // gold; the first reset is free
    static std::string reset(int price);  // refunds all points; returns "" or why that isn't possible
};
