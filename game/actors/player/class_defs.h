#pragma once
#include "engine/values/value.h"

#include <vector>

// The five classes, and which one the current hero is.
class ClassDefs {
public:
    static const Id DEFAULT;
    static const std::vector<Id>& ids();
    static bool has(Id cls);
    static Id id_of(const Dict& hero);               // a record without a known class counts as the default
    static Id id_of();                               // the current hero's
};
