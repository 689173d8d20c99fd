#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

// The retired night watchman of the night tavern, who tells the hero how each demon can be beaten. (He has heard the
// people of `DemonAvatars` talk in their sleep.)
class TavernSage {
public:
    inline static const Id ID = "sage";
    static Dict INFO();  // who, role, color
    static const std::string& GREETING();
    static const std::vector<std::string>& ORDER();  // the demons about which the hero can ask
    static List WEAKNESS(const std::string& demon);  // a line for each of the demon's attacks
    static List talk(int n);                         // after the last talk, the first comes again
};
