#include "game/world/lands/ash_fall.h"
#include "game/world/lands/coast/beacon.h"
#include "game/world/lands/coast/bells.h"
#include "game/world/lands/coast/cabins.h"
#include "game/world/lands/coast/currents.h"
#include "game/world/lands/coast/ferries.h"
#include "game/world/lands/coast/stakes.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/lands/coast/tide_front.h"
#include "game/world/lands/stages/shallows.h"
#include "game/world/lands/stages/war_portals.h"

namespace {
template <class T>
LandPart* make() { return new T; }

struct Row {
    Id key;                                 // of the region's record
    LandPart* (*make)();
};
const std::vector<Row> PARTS = {
    {"ash",        make<AshFall>},
    {"ferries",    make<Ferries>},          // canals come before huts, and both before the sea knows its ground
    {"cabins",     make<Cabins>},
    {"tide",       make<Tide>},
    {"bells",      make<Bells>},
    {"currents",   make<Currents>},
    {"stakes",     make<Stakes>},
    {"tide_front", make<TideFront>},
    {"beacon",     make<Beacon>},
    {"shallows",   make<Shallows>},
    {"portals",    make<WarPortals>},
};
}  // namespace

std::vector<LandPart*> LandPart::of(const Dict& region, LandHost* host) {
    std::vector<LandPart*> parts;
    for (const Row& row : PARTS)
        if (region.has(row.key)) {
            parts.push_back(row.make());
            parts.back()->host = host;
        }
    return parts;
}
