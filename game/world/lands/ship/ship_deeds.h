#pragma once
#include "engine/tree/signal.h"
#include "engine/values/value.h"

// The hero's progress on the ghost ship, stored in his save file. Each deed is saved at once, so that the
// ship is always as he left her.
//
// Single deeds are "rope", "cage", "key", "hatch", "hold", "pump", "curse" and "p1" (the captain is dead).
// Lists are "pages" (0 to 2) and "coins" ("pot", "hold", "cannon").
class ShipDeeds {
public:
    ShipDeeds();  // reads the current hero's progress

    bool done(Id deed) const { return _record.flag(deed); }
    void note(Id deed);
    bool has(Id list, const Value& what) const { return _record.list(list).has(what); }
    int count(Id list) const { return _record.list(list).size(); }
    void add(Id list, const Value& what);
    // Deletes the saved deeds after the ship has sunk, so that the next visit begins at the dock. This object
    // keeps its copy for the rest of this visit.
    void forget();

    Signal<Id> noted;  // emitted with the id of a new deed, or of a list that has grown

private:
    void _save(Id what);
    Dict _record;
};
