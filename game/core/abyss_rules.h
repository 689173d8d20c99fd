#pragma once
#include "game/core/abyss_config.h"

#include <map>
#include <string>
#include <vector>

// The values behind `AbyssConfig`, and the parser of the text in which designers change them.
struct AbyssRules {
    struct Step {
        int from = 0, to = 0;  // layers
        double percent = 0;    // growth per layer
    };
    struct Curve {
        std::vector<Step> steps;  // the first step that contains a layer applies
        int band = 5;             // layers per band beyond the last step
        double grow = 0;          // percent added for each further band
    };

    std::map<int, int> levels;  // layer -> monster level; layers in between are interpolated
    Curve life, dmg;
    std::vector<AbyssConfig::BossPower> powers;
    std::map<int, AbyssConfig::Range> farm;  // gap -> points, see AbyssConfig::farm_range()
    AbyssConfig::Range record;
    int chances = 0;
    int variety_n = 1;
    std::vector<double> variety;  // percent paid, by how often the boss was among the last kills

    void read(const std::string& text);  // replaces the values that the text sets
    static void problem(const std::string& what);
};
