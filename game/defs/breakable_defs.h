#pragma once
#include "engine/values/id.h"
#include "engine/values/random.h"

#include <string>
#include <vector>

// What may be in a broken thing. All of it may be missing: then there was nothing.
struct BreakableOutcome {
    Id loot;                           // the loot table that is rolled: "pot", "chest", "relic"
    int gold = 0;                      // piles
    bool rare = false;                 // one more item, rare or better
    Id spawn;                          // the kind of monster that jumps out
    int min = 0, max = 0;              // how many of them
    bool rise = false;                 // they rise from bones instead
    std::string toast;
};

struct BreakableKind {
    Id id;
    std::string name;
    int hits = 1;
    bool special = false;              // opens in place
    Id look;                           // its entry in the prop catalogue
    struct Chance {
        int weight;
        BreakableOutcome outcome;
    };
    std::vector<Chance> outcomes;
};

// All that can be broken (data/breakables.json).
class BreakableDefs {
public:
    static const std::vector<BreakableKind>& kinds();
    static const BreakableKind* get_def(Id kind);    // none for an unknown one
    static const BreakableOutcome& roll(Id kind, Random& random);
};
