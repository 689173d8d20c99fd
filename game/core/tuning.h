#pragma once
#include "engine/tree/signal.h"
#include "engine/values/value.h"

#include <string>

// Values for balance, effects and controls that can change while the game runs. Ask for a value each time you need
// it, so that changes take effect at once. They aren't saved here: some are options of the player, which `Settings`
// stores and sets again at every start.
class Tuning {
public:
    static const Dict DEFAULTS;

    static double f(Id key) { return value(key).num(); }
    static int i(Id key) { return value(key).whole(); }
    static bool b(Id key) { return value(key).flag(); }
    static const Value& value(Id key);

    static void set_value(Id key, const Value& value);
    static void reset();           // back to the defaults
    static std::string to_json();  // all current values, in the order of DEFAULTS

    static Signal<Id> changed;  // the key; emitted only if the value really changed
};
