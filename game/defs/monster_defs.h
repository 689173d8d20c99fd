#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

class Monster;

// All kinds of monsters. Their records are in data/monsters/, whose README describes the keys. To create a monster:
//
//     Monster* imp = MonsterDefs::create("imp");
//     imp->set_position(at);
//     level->actors->add_child(imp);
//     imp->set_level(12);
class MonsterDefs {
public:
    static const Dict& defs();            // kind -> record, in the order of the tables; without the training dummy
    static const Dict& get_def(Id kind);  // empty for an unknown kind
    static bool has(Id kind) { return !get_def(kind).empty(); }
    // Null for an unknown kind. The class depends on "ai" in the record, see `behaviours.cpp`.
    static Monster* create(Id kind);
    static std::string texture_path(Id kind);  // image of its body
    // Images of all variants of its body. New monsters get them in turn.
    static std::vector<std::string> texture_paths(Id kind);
    static std::string part_path(const std::string& part);  // image of a part of a body, such as a swinging limb
};
