#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

// The sage of the night tavern, a retired night watchman. He tells the hero how the demons of `DemonAvatars` can be
// beaten.
class TavernSage {
public:
    inline static const Id ID = "sage";
    static Dict INFO();  // his name ("who"), an empty "role" and his "color"
    static const std::string& GREETING();
    static const std::vector<std::string>& ORDER();  // names of the demons, in the order of the menu
    static List WEAKNESS(const std::string& demon);  // lines with advice on the fight against this demon
    // The lines of his tale number `n`, counted from 0. After the last tale, the first is told again.
    static List talk(int n);
};
