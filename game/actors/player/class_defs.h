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

    // Without a class: the current hero's.
    static const std::string& display_name(Id cls = {});
    static const std::string& resource_name(Id cls = {});
    static const std::vector<Id>& weapons(Id cls = {});                             // weapon arts that are its own
    static const std::vector<std::pair<Id, Id>>& starter(Id cls = {});              // slot and item base
};
