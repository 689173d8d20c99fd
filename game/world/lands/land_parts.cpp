#include "game/world/lands/ash_fall.h"

namespace {
template <class T>
LandPart* make() { return new T; }

struct Row {
    Id key;                                 // of the region's record
    LandPart* (*make)();
};
const std::vector<Row> PARTS = {
    {"ash", make<AshFall>},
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
