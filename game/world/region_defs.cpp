#include "game/world/region_defs.h"

// The tables are still to come: there is no region yet.
const std::vector<Act>& RegionDefs::acts() {
    static const std::vector<Act> acts;
    return acts;
}
const std::vector<Id>& RegionDefs::order() {
    static const std::vector<Id> order;
    return order;
}
const Dict& RegionDefs::get_def(Id) {
    static const Dict none;
    return none;
}
int RegionDefs::act_of(Id) { return 0; }
bool RegionDefs::is_side(Id) { return false; }
