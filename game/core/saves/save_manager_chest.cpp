#include "engine/files/files.h"
#include "game/core/saves/save_manager.h"
#include "game/core/saves/saved_file.h"

#include <algorithm>
#include <map>

// The part of `SaveManager` that repairs the shared chest. When a damaged file is replaced by its backup, the
// hero and the chest are of different saves. Items that were moved between them would then be lost or duplicated.

namespace {

using ByNumber = std::map<std::string, Value>;

// Finds all items in a record, wherever they are kept.
void find_items(const Value& place, ByNumber& items) {
    if (const std::string& number = place.dict().text("uid"_id); !number.empty()) {
        items[number] = place;
        return;
    }
    for (const Value& inner : place.list())
        find_items(inner, items);
    for (const Dict::Entry& inner : place.dict())
        find_items(inner.value, items);
}

Value without(const ByNumber& gone, const Value& place) {
    auto stays = [&gone](const Value& inner) { return !gone.contains(inner.dict().text("uid"_id)); };
    List list;
    for (const Value& inner : place.list())
        if (stays(inner))
            list.add(without(gone, inner));
    Dict dict;
    for (const Dict::Entry& inner : place.dict())
        if (stays(inner.value))
            dict[inner.key] = without(gone, inner.value);
    return place.is_list() ? Value(list) : place.is_dict() ? Value(dict) : place;
}

}  // namespace

// Adapts an older profile to the heroes: notes the numbers of their latest saves, and removes the items from
// the chest that they have taken out since.
void SaveManager::_match_chest_to_heroes() {
    Dict numbers = profile.open_dict("save_n"_id);
    ByNumber theirs;
    for (const std::string& id : known_ids()) {
        Dict hero = SavedFile::read("char_" + id + ".json", numbers.whole(id)).record;
        if (int save = hero.whole("save_n"_id); save > numbers.whole(id))
            numbers[id] = save;
        find_items(hero, theirs);
    }
    profile["stash"_id] = without(theirs, profile["stash"_id]);
}

// Adapts a hero whose latest save is lost to the chest: removes the items that he has put into the chest
// since, and gives him those that he has taken out. Returns false if hero and chest are of the same save.
bool SaveManager::_match_hero_to_chest(Dict& hero) {
    std::string id = id_of(hero);
    int latest = _latest_save(id);
    if (hero.whole("save_n"_id) >= latest)
        return false;
    Dict chest = profile.dict("stash"_id),
         before = SavedFile::record_of("profile.json", files::read_or("profile.json.bak"));
    bool no_other_saved =
        !before.empty() && before.dict("save_n"_id).whole(id) < latest;  // no other hero has saved since
    Dict then = no_other_saved ? before.dict("stash"_id) : chest;

    ByNumber elsewhere, taken;
    find_items(chest, elsewhere);
    for (const std::string& other : known_ids())
        if (other != id)
            find_items(SavedFile::read("char_" + other + ".json", _latest_save(other)).record, elsewhere);
    hero = without(elsewhere, hero).dict();
    Dict inventory = hero.open_dict("inventory"_id), materials = inventory.open_dict("materials"_id);
    find_items(then, taken);
    for (auto& [number, item] : taken)
        if (!elsewhere.contains(number))
            inventory.open_list("backpack"_id).add(item);
    for (const Dict::Entry& kind : then.dict("materials"_id))
        materials[kind.key] = materials.num(kind.key) + kind.value.num();
    for (const Dict::Entry& kind : chest.dict("materials"_id))
        materials[kind.key] = std::max(materials.num(kind.key) - kind.value.num(), 0.0);
    hero["save_n"_id] = latest;
    return true;
}
