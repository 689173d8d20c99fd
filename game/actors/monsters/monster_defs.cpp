#include "game/actors/monsters/monster_defs.h"

// The table is still to come: there is no monster yet.
const Dict& MonsterDefs::defs() {
    static const Dict none;
    return none;
}
const Dict& MonsterDefs::get_def(Id) { return defs(); }
