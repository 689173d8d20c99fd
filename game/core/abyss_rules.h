#pragma once
#include "game/core/abyss_config.h"

#include <map>
#include <string>
#include <vector>

// The values that `AbyssConfig` returns and explains, and the parser for the text in which designers change them.
struct AbyssRules {
    struct Step {
        int from = 0, to = 0;  // first and last layer
        double percent = 0;    // growth from one layer to the next
    };
    // How the life or damage of monsters grows from layer to layer. After the last step, the percentage rises by `grow`
    // every `band` layers.
    struct Curve {
        std::vector<Step> steps;  // if several contain a layer, the first one applies
        int band = 5;             // layers
        double grow = 0;          // percent
    };

    std::map<int, int> levels;  // layer -> monster level; interpolated for the layers in between
    Curve life, dmg;
    std::vector<AbyssConfig::BossPower> powers;
    std::map<int, AbyssConfig::Range> farm;  // layer of the defeat minus that of the victory -> points
    AbyssConfig::Range record;
    int chances = 0;
    int variety_n = 1;
    // Percent of its points that a boss pays. The index is how many of the remembered kills were the same boss.
    std::vector<double> variety;

    void read(const std::string& text);            // replaces the values that the text sets
    static void problem(const std::string& what);  // reports a problem with data/abyss.txt
};
