#pragma once
#include "engine/tree/signal.h"
#include "engine/values/value.h"

#include <string>

// Values for balance, effects and controls that can change while the game runs. Read a value each time you need it, so
// that a change takes effect at once. This class saves nothing. `Settings` stores the values that the player can
// choose, and sets them at every start.
class Tuning {
public:
    static const Dict DEFAULTS;

    static double f(Id key) { return value(key).num(); }
    static int i(Id key) { return value(key).whole(); }
    static bool b(Id key) { return value(key).flag(); }
    static const Value& value(Id key);

    static void set_value(Id key, const Value& value);
    static void reset();           // sets the defaults again
    static std::string to_json();  // all current values, in the order of DEFAULTS

    static Signal<Id> changed;  // emitted with the key when a value has changed
};
