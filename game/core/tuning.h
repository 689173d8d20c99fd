#pragma once
#include "engine/tree/signal.h"
#include "engine/values/value.h"

#include <string>

// The values that feel, difficulty, effects and controls read while the game runs. Whoever needs
// one asks each time, so a change shows at once. Nothing here is saved: the settings write the
// player's part of it at every start.
class Tuning {
public:
    static const Dict DEFAULTS;

    static double f(Id key) { return value(key).num(); }
    static int i(Id key) { return value(key).whole(); }
    static bool b(Id key) { return value(key).flag(); }
    static const Value& value(Id key);

    static void set_value(Id key, const Value& value);
    static void reset();                       // back to the defaults
    static std::string to_json();              // all that holds now, in its order

    static Signal<Id> changed;                 // the key, after its value really changed
};
