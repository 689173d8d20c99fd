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
    // Stats that a power can raise, in the order in which panels list them.
    static const std::vector<Id> POWER_STATS;

    struct Range {
        int low = 0, high = 0;  // 0 to 0: no points
        bool operator==(const Range&) const = default;
    };
    struct PowerStat {
        Id stat;
        double value = 0;  // percent for each point
    };
    struct BossPower {
        Id kind;  // id of the boss; empty: no power
        std::string name;
        std::vector<PowerStat> stats;
        bool empty() const { return kind.empty(); }
    };

    // Monsters of a layer.
    static int level(int layer);
    static double step(int layer, Id curve = "life");  // growth from the layer before, in percent; "life" or "dmg"
    static double mult(int layer, Id curve);           // factor on the monsters' life or damage
    static double life_mult(int layer) { return mult(layer, "life"_id); }
    static double dmg_mult(int layer) { return mult(layer, "dmg"_id); }

    // Powers of bosses.
    static std::vector<Id> power_kinds();
    static const BossPower& power_of(Id kind);
    static std::string stat_name(Id stat);
    static std::string stat_line(Id stat, double value);  // "增强伤害 +0.03%"

    // Points for killing a boss. The first win on a layer always pays. After the hero has failed on a new layer, bosses
    // on layers that he has won before pay, too, but only a few times, and only on the last layers before that one.
    static Range record_range();                 // points for the first win on a layer
    static Range farm_range(int gap);            // points on the layer whose number is `gap` below the failed one
    static int farm_gaps();                      // largest gap that still pays
    static int chances();                        // number of kills that pay after a failure
    static int variety_n();                      // number of recent paid kills that are remembered
    static double variety_mult(int times);       // share that is paid if the boss is `times` times among those
    static std::vector<double> variety_table();  // in percent
    static std::string pts(double points);       // "7", "5.5"
    static int roll(Range range);                // a random number in the range

    static void reload();                           // rereads the file at the next access
    static void use_text(const std::string& text);  // for tests: reads this text after the file
    static std::vector<std::string> problems;
};
