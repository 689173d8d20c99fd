#include "game/actors/player/class_defs.h"

#include "game/core/save_manager.h"

#include <algorithm>

const Id ClassDefs::DEFAULT = "berserker";

namespace {

struct Row {
    Id id;
    std::string name, resource;
    std::vector<Id> weapons;
    std::vector<std::pair<Id, Id>> starter;
};
const Row& row(Id cls) {
    static const std::vector<Row> ROWS = {
        {"berserker", "狂战士",   "怒气", {"sword", "axe", "mace"},  {{"weapon", "sword_1"}, {"offhand", "buckler_1"}}},
        {"mage",      "元素法师", "法力", {"staff", "wand", "orb"},  {{"weapon", "wand_1"}, {"offhand", "orb_1"}}},
        {"necro",     "死灵法师", "法力", {"wand", "skull"},         {{"weapon", "wand_1"}, {"offhand", "skull_1"}}},
        {"demon",     "恶魔猎手", "法力", {},                        {}},
        {"ranger",    "游侠",     "法力", {"bow"},                   {{"weapon", "bow_1"}}},
    };
    Id wanted = ClassDefs::has(cls) ? cls : ClassDefs::id_of();
    return *std::find_if(ROWS.begin(), ROWS.end(), [&](const Row& row) { return row.id == wanted; });
}

}  // namespace

const std::string& ClassDefs::display_name(Id cls) { return row(cls).name; }
const std::string& ClassDefs::resource_name(Id cls) { return row(cls).resource; }
const std::vector<Id>& ClassDefs::weapons(Id cls) { return row(cls).weapons; }
const std::vector<std::pair<Id, Id>>& ClassDefs::starter(Id cls) { return row(cls).starter; }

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
