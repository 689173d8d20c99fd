#pragma once
#include "game/actors/monsters/monster.h"

#include <string>
#include <vector>

// What one source dealt to the straw man.
struct DamageShareRow {
    std::string name;
    double dmg = 0, pct = 0;                                // pct: share of all, 0 to 1
};

// The straw man in town, on which heroes measure their blows.
class TrainingDummy : public Monster {
public:
    static inline Ref<TrainingDummy> current;               // the one in this level
    double total = 0;                                       // of this count
    bool engaged() const { return false; }                  // struck within the last seconds
    double seconds() const { return 1; }                    // that it was struck
    double dps() const { return total / seconds(); }
    std::vector<DamageShareRow> breakdown() const { return {}; }      // the most first
};
