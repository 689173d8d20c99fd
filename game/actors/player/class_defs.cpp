#include "game/actors/player/class_defs.h"

#include "game/core/save_manager.h"

#include <algorithm>

const Id ClassDefs::DEFAULT = "berserker";

const std::vector<Id>& ClassDefs::ids() {
    static const std::vector<Id> ids = {"berserker", "mage", "necro", "demon", "ranger"};
    return ids;
}
bool ClassDefs::has(Id cls) { return std::find(ids().begin(), ids().end(), cls) != ids().end(); }
Id ClassDefs::id_of(const Dict& hero) {
    Id cls = hero.id("class"_id);
    return has(cls) ? cls : DEFAULT;
}
Id ClassDefs::id_of() { return id_of(SaveManager::get().current); }
