#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

class Monster;

// All kinds of monsters: their records (data/monsters/) and the way to make one.
class MonsterDefs {
public:
    static const Dict& defs();                         // kind → record, in the order of the tables
    static const Dict& get_def(Id kind);                        // empty for an unknown kind
    static bool has(Id kind) { return !get_def(kind).empty(); }
    static Monster* create(Id kind);                   // none for an unknown kind; place it, add it, then set_level
    static std::string texture_path(Id kind);
    static std::vector<std::string> looks(Id kind);             // its pictures; those of a pack wear them in turn
    static std::string part_path(const std::string& part);
};
