#pragma once
#include "engine/tree/signal.h"
#include "engine/values/value.h"

// What the hero has done on the ghost ship. Each deed is saved at once, so that he finds the ship as he left it.
//
// Single deeds are "rope", "cage", "key", "hatch", "hold", "pump", "curse" (broken) and "p1" (the captain is dead).
// There are also two lists: "pages" that he has read (0 to 2), and "coins" that he has found ("pot", "hold", "cannon").
class ShipDeeds {
public:
    ShipDeeds();  // reads the current hero's progress

    bool done(Id deed) const { return _record.flag(deed); }
    void mark_done(Id deed);
    bool has(Id list, const Value& what) const { return _record.list(list).has(what); }
    int count(Id list) const { return _record.list(list).size(); }
    void add(Id list, const Value& what);
    // Deletes the deeds from the save file, so that the next visit begins anew. This object keeps them for the rest of
    // this visit.
    void forget();

    Signal<Id> changed;  // emitted with the id of a new deed, or of a list that has a new entry

private:
    void _save(Id what);
    Dict _record;
};
