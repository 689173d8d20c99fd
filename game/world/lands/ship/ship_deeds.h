#pragma once
#include "engine/tree/signal.h"
#include "engine/values/value.h"

// What the hero has done aboard the ghost ship. It is kept with the rest of his progress, and each deed
// is saved at once, so that she is as he left her whenever he comes back.
//
// Deeds: rope cage key hatch hold pump curse p1. Lists: pages (0 to 2), coins (pot hold cannon).
class ShipDeeds {
public:
    ShipDeeds();                                           // of the hero who plays now

    bool done(Id deed) const { return _record.flag(deed); }
    void note(Id deed);
    bool has(Id list, const Value& what) const { return _record.list(list).has(what); }
    int count(Id list) const { return _record.list(list).size(); }
    void add(Id list, const Value& what);
    void forget();                                         // she has sunk: the next visit begins at the dock, this one ends as it is

    Signal<Id> noted;                                      // a deed, or the list that grew

private:
    void _save(Id what);
    Dict _record;
};
