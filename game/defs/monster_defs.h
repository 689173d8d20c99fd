#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

class Monster;

// All kinds of monsters: their records from data/monsters/, and the function that creates one.
class MonsterDefs {
public:
    static const Dict& defs();            // kind → record, in the order of the tables
    static const Dict& get_def(Id kind);  // empty for an unknown kind
    static bool has(Id kind) { return !get_def(kind).empty(); }
    // Null for an unknown kind; set its position, add it to the tree, then call set_level().
    static Monster* create(Id kind);
    static std::string texture_path(Id kind);
    // All its textures; the members of a pack use them in turn.
    static std::vector<std::string> texture_paths(Id kind);
    static std::string part_path(const std::string& part);  // file of an extra image, such as a swinging limb
};
