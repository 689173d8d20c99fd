#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

// The retired night watchman of the tavern. He has heard the others talk in their sleep and knows
// how each demon is beaten.
class TavernSage {
public:
    inline static const Id ID = "sage";
    static Dict INFO();                                      // who, role, color
    static const std::string& GREETING();
    static const std::vector<std::string>& ORDER();          // the demons one may ask about
    static List WEAKNESS(const std::string& demon);          // a line for each of his tricks
    static List talk(int n);                                 // comes round again
};
