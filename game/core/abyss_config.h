#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"

#include <string>
#include <vector>

// The numbers of the abyss: how strong each layer's monsters are, which power a boss grants and
// how many points a kill pays. All have built-in values; designers may replace any of them in
// data/abyss.txt. A line there that can't be read changes nothing and is listed in `problems`.
class AbyssConfig {
public:
    static const std::string PATH;
    static const std::vector<Id> POWER_STATS;         // what a power may raise, in the order in which panels list it

    struct Range {
        int low = 0, high = 0;                        // 0 to 0: none
        bool operator==(const Range&) const = default;
    };
    struct PowerStat {
        Id stat;
        double value = 0;                             // percent for each point
    };
    struct BossPower {
        Id kind;                                      // of the boss; empty: grants none
        std::string name;
        std::vector<PowerStat> stats;
        bool empty() const { return kind.empty(); }
    };

    // Monsters of a layer.
    static int level(int layer);
    static double step(int layer, Id curve = "life"); // growth at that layer, in percent; "life" or "dmg"
    static double mult(int layer, Id curve);
    static double life_mult(int layer) { return mult(layer, "life"_id); }
    static double dmg_mult(int layer) { return mult(layer, "dmg"_id); }

    // Powers of bosses.
    static std::vector<Id> power_kinds();
    static const BossPower& power_of(Id kind);
    static std::string stat_name(Id stat);
    static std::string stat_line(Id stat, double value);      // "增强伤害 +0.03%"

    // What kills pay.
    static Range record_range();                      // for clearing a new layer
    static Range farm_range(int gap);                 // for a boss that many layers above the failed one
    static int farm_gaps();                           // the widest gap that still pays
    static int chances();                             // paying kills after a failed challenge
    static int variety_n();                           // paying kills remembered
    static double variety_mult(int times);            // share paid for a boss that often among them
    static std::vector<double> variety_table();       // in percent
    static std::string pts(double points);            // "7", "5.5"
    static int roll(Range range);

    static void reload();                             // the file is read again at the next question
    static void use_text(const std::string& text);    // a designer's text on top of the file
    static std::vector<std::string> problems;
};
