#pragma once
#include "engine/values/id.h"

#include <string>

// What the current hero learns: each level brings him points, he puts them into skills one by one, and can have all
// of them back.
class SkillPoints {
public:
    static int left();                               // that are in no skill yet
    static int spent();
    static std::string learn(Id skill);              // "" when one went into it, else why not
    static int reset_cost();                         // gold; the first time it is free
    static std::string reset(int price);             // "" when he has them back, else why not
};
