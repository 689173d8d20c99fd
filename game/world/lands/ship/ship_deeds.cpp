#include "game/world/lands/ship/ship_deeds.h"

#include "game/core/saves/save_manager.h"

static const Id KEY = "act8_ship";  // key in the hero's progress

ShipDeeds::ShipDeeds() {
    if (SaveManager::get().playing())
        _record = SaveManager::get().progress().open_dict(KEY);
}

void ShipDeeds::mark_done(Id deed) {
    _record[deed] = true;
    _save(deed);
}

void ShipDeeds::add(Id list, const Value& what) {
    if (has(list, what))
        return;
    _record.open_list(list).add(what);
    _save(list);
}

void ShipDeeds::forget() {
    if (!SaveManager::get().playing())
        return;
    SaveManager::get().progress().erase(KEY);
    SaveManager::get().save_current();
}

void ShipDeeds::_save(Id what) {
    if (SaveManager::get().playing())
        SaveManager::get().save_current();
    changed.emit(what);
}
