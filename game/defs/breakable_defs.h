#pragma once
#include "engine/values/id.h"
#include "engine/values/random.h"

#include <string>
#include <vector>

// What a broken object contains. With all fields at their defaults it is empty.
struct BreakableOutcome {
    Id loot;               // the loot table that is rolled: "pot", "chest", "relic"
    int gold = 0;          // number of piles
    bool rare = false;     // one more item, rare or better
    Id spawn;              // the kind of monster that jumps out
    int min = 0, max = 0;  // how many of them
    bool rise = false;     // the monsters rise from bones instead of jumping out
    std::string toast;
};

struct BreakableKind {
    Id id;
    std::string name;
    int hits = 1;
    bool special = false;  // opens instead of shattering
    Id look;               // its entry in the prop catalogue
    struct Chance {
        int weight;
        BreakableOutcome outcome;
    };
    std::vector<Chance> outcomes;
};

// All kinds of breakable objects, from data/breakables.json.
class BreakableDefs {
public:
    static const std::vector<BreakableKind>& kinds();
    static const BreakableKind* get_def(Id kind);  // null for an unknown kind
    static const BreakableOutcome& roll(Id kind, Random& random);
};
