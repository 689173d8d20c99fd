#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"

#include <string>
#include <vector>

// The balance values of the abyss, whose layers are the difficulty tiers after the nightmares: how strong the monsters
// of each layer are, how many points the hero gets for killing a boss, and what he can buy with these points. The
// values have built-in defaults, which designers can replace in data/abyss.txt.
class AbyssConfig {
public:
    static const std::string PATH;
    // Stats that a boss power can raise.
    static const std::vector<Id> POWER_STATS;

    struct Range {
        int low = 0, high = 0;  // points; none if `high` is 0
        bool operator==(const Range&) const = default;
    };
    struct PowerStat {
        Id stat;
        double value = 0;  // percent that each point adds
    };
    // The power of one kind of boss. The hero puts points into it, and each point raises these stats.
    struct BossPower {
        Id kind;  // monster id of the boss; empty if the boss has no power
        std::string name;
        std::vector<PowerStat> stats;
        bool empty() const { return kind.empty(); }
    };

    // --- monsters

    static int level(int layer);
    // Returns by how many percent the monsters' life ("life") or damage ("dmg") grows from the previous layer to this
    // one.
    static double step(int layer, Id curve = "life");
    static double mult(int layer, Id curve);  // factor on the monsters' life or damage; 1 on layer 0
    static double life_mult(int layer) { return mult(layer, "life"_id); }
    static double dmg_mult(int layer) { return mult(layer, "dmg"_id); }

    // --- boss powers

    static std::vector<Id> power_kinds();  // the bosses that have a power
    static const BossPower& power_of(Id kind);
    static std::string stat_name(Id stat);
    static std::string stat_line(Id stat, double value);  // such as "增强伤害 +0.03%"

    // --- points for killing a boss
    //
    // Only bosses that have a power pay points. They pay for the first victory on a layer. After a defeat on a new
    // layer, the next chances() victories on the farm_gaps() layers before it pay, too. A boss pays less if it was
    // often among the latest kills that paid.

    static Range record_range();       // points for the first victory on a layer
    static Range farm_range(int gap);  // points on the layer that is `gap` layers before the one of the defeat
    static int farm_gaps();
    static int chances();
    static int variety_n();  // how many of the latest kills that paid points are remembered
    // Returns the share of the points that a boss pays (0 to 1) if `times` of the remembered kills were the same boss.
    static double variety_mult(int times);
    static std::vector<double> variety_table();  // the same shares in percent, for 0, 1, 2 ... times
    static std::string pts(double points);       // formats points, such as "7" or "5.5"
    static int roll(Range range);                // returns a random number in this range; 0 if `high` is 0

    static void reload();                           // forgets all values; the next access reads the file again
    static void use_text(const std::string& text);  // for tests: applies a text in the format of the file
    static std::vector<std::string> problems;       // what is wrong in the file, for designers
};
