#include "game/world/lands/cold/ice_coffins.h"

#include "game/defs/region_defs.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/cold_spots.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"
#include "game/world/people/population.h"

void IceCoffins::settle(Level& level, Random& affixes) {
    std::vector<Campfire*> fires;
    for (Campfire* fire : Frost::current->fires)
        if (fire->kind != Campfire::SPRING && !fire->at_door)
            fires.push_back(fire);
    int wanted = RegionDefs::get_def(level.region).whole("coffins"), count = std::min(wanted, int(fires.size()));
    std::vector<int> spread = ColdSpots::spread(int(fires.size()) + 1, wanted);
    for (int i = 0; i < count; i++) {
        Campfire* fire = fires[size_t(int(fires.size()) > wanted ? spread[size_t(i)] - 1 : i)];
        Vec2 way = Vec2::from_angle(affixes.range(0, TAU)) * (affixes.range(3, 4) * MapGrid::TILE);
        host->population->place_in_block(&level, "ice_coffin", fire->position() + way, affixes);
    }
}
