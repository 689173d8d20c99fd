#pragma once
#include "game/core/abyss_config.h"

#include <map>
#include <string>
#include <vector>

// The rules behind AbyssConfig as data, and the reader of the text in which designers change them.
struct AbyssRules {
    struct Step {
        int from = 0, to = 0;                 // layers
        double percent = 0;                   // growth per layer
    };
    struct Curve {
        std::vector<Step> steps;              // the first that holds a layer counts
        int band = 5;                         // layers per band beyond the last step
        double grow = 0;                      // percent more for each band
    };

    std::map<int, int> levels;                // layer -> monster level, with a line between them
    Curve life, dmg;
    std::vector<AbyssConfig::BossPower> powers;
    std::map<int, AbyssConfig::Range> farm;   // gap to the failed layer -> points
    AbyssConfig::Range record;
    int chances = 0;
    int variety_n = 1;
    std::vector<double> variety;              // percent paid, by how often the boss was among the last kills

    void read(const std::string& text);       // replaces what the text gives
    static void problem(const std::string& what);
};
