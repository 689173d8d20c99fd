#pragma once
#include "engine/values/id.h"
#include "engine/values/random.h"

#include <string>
#include <vector>

// What comes out of a broken object. By default that is nothing.
struct BreakableOutcome {
    Id loot;               // loot table from which items are drawn: "pot", "chest", "relic"; empty: none
    int gold = 0;          // number of piles of gold
    bool rare = false;     // true: one more item, which is rare or better
    Id spawn;              // kind of the monsters that jump out; empty: none
    int min = 0, max = 0;  // number of these monsters
    bool rise = false;     // true: these monsters rise from bones instead
    std::string toast;     // a message for the player
};

// A kind of breakable object, such as a pot.
struct BreakableKind {
    Id id;
    std::string name;
    int hits = 1;          // number of hits that break it
    bool special = false;  // true for chests and the like, which open instead of shattering
    Id look;               // entry in the catalogue of props (see `MapProps`) that shows it
    struct Chance {
        int weight;  // probability, relative to the other outcomes
        BreakableOutcome outcome;
    };
    std::vector<Chance> outcomes;
};

// The kinds of breakable objects in data/breakables.json.
class BreakableDefs {
public:
    static const std::vector<BreakableKind>& kinds();
    static const BreakableKind* get_def(Id kind);                  // null for an unknown kind
    static const BreakableOutcome& roll(Id kind, Random& random);  // draws one of the kind's outcomes
};
