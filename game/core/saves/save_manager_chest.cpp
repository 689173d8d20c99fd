#include "engine/files/files.h"
#include "game/core/saves/save_manager.h"
#include "game/core/saves/saved_file.h"

#include <algorithm>
#include <map>

// The part of `SaveManager` that repairs the shared chest. It is stored in the profile. If the profile or a hero is
// loaded from an older save, items that he has moved between his bags and the chest since then would be lost or
// duplicated.

namespace {

using ByNumber = std::map<std::string, Value>;  // "uid" of an item -> its record

// Collects the items with a "uid" from a record, also from nested lists and dictionaries.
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

// Returns a copy of the record `place` without the items in `gone`.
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
    if (place.is_list())
        return list;
    return place.is_dict() ? Value(dict) : place;
}

}  // namespace

// Called when the profile may be older than the heroes' saves. Removes the items from the chest that heroes have taken
// out since, and stores the numbers of their latest saves.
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

// Called after an older save of a hero was loaded. Removes the items that he has put into the chest since, and gives
// him those that he has taken out. Returns false and changes nothing if no newer save is known.
bool SaveManager::_match_hero_to_chest(Dict& hero) {
    std::string id = id_of(hero);
    int latest = _latest_save(id);
    if (hero.whole("save_n"_id) >= latest)
        return false;
    Dict chest = profile.dict("stash"_id),
         before = SavedFile::record_of("profile.json", files::read_or("profile.json.bak"));
    // The previous profile has the chest as it was before the hero's latest save, unless the profile has been written
    // again since.
    bool has_old_chest = !before.empty() && before.dict("save_n"_id).whole(id) < latest;
    Dict old_chest = has_old_chest ? before.dict("stash"_id) : chest;

    ByNumber elsewhere, taken;
    find_items(chest, elsewhere);
    for (const std::string& other : known_ids())
        if (other != id)
            find_items(SavedFile::read("char_" + other + ".json", _latest_save(other)).record, elsewhere);
    hero = without(elsewhere, hero).dict();
    Dict inventory = hero.open_dict("inventory"_id), materials = inventory.open_dict("materials"_id);
    find_items(old_chest, taken);
    for (auto& [number, item] : taken)
        if (!elsewhere.contains(number))
            inventory.open_list("backpack"_id).add(item);
    for (const Dict::Entry& kind : old_chest.dict("materials"_id))
        materials[kind.key] = materials.num(kind.key) + kind.value.num();
    for (const Dict::Entry& kind : chest.dict("materials"_id))
        materials[kind.key] = std::max(materials.num(kind.key) - kind.value.num(), 0.0);
    hero["save_n"_id] = latest;
    return true;
}
