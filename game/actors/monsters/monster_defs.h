#pragma once
#include "engine/values/value.h"

// Every kind of monster, in the order in which players meet them. Entries are shared: read them,
// never change them.
class MonsterDefs {
public:
    static const Dict& defs();                       // kind -> its definition
    static const Dict& get_def(Id kind);             // empty when there is none
};
