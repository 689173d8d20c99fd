#include "game/world/lands/ash_fall.h"
#include "game/world/lands/coast/beacon.h"
#include "game/world/lands/coast/bells.h"
#include "game/world/lands/coast/cabins.h"
#include "game/world/lands/coast/currents.h"
#include "game/world/lands/coast/ferries.h"
#include "game/world/lands/coast/stakes.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/lands/coast/tide_front.h"
#include "game/world/lands/cold/aurora.h"
#include "game/world/lands/cold/blizzard.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/lands/cold/frozen_people.h"
#include "game/world/lands/cold/hunter_cabin.h"
#include "game/world/lands/cold/ice_cave.h"
#include "game/world/lands/cold/ice_coffins.h"
#include "game/world/lands/cold/ice_lake.h"
#include "game/world/lands/cold/ice_statues.h"
#include "game/world/lands/cold/shelter_room.h"
#include "game/world/lands/cold/shelter_window.h"
#include "game/world/lands/cold/wolf_night.h"
#include "game/world/lands/fog.h"
#include "game/world/lands/motes.h"
#include "game/world/lands/onlooker.h"
#include "game/world/lands/ship/bilge.h"
#include "game/world/lands/ship/capstan.h"
#include "game/world/lands/ship/captains_door.h"
#include "game/world/lands/ship/cargo_traps.h"
#include "game/world/lands/ship/crew_posts.h"
#include "game/world/lands/ship/cursed_coins.h"
#include "game/world/lands/ship/escape.h"
#include "game/world/lands/ship/gangway.h"
#include "game/world/lands/ship/gun_deck.h"
#include "game/world/lands/ship/ladders.h"
#include "game/world/lands/ship/leaning_deck.h"
#include "game/world/lands/ship/log_pages.h"
#include "game/world/lands/ship/powder_gun.h"
#include "game/world/lands/ship/powder_kegs.h"
#include "game/world/lands/ship/rotten_planks.h"
#include "game/world/lands/ship/ship_lanterns.h"
#include "game/world/lands/ship/soul_lanterns.h"
#include "game/world/lands/stages/bone_palace.h"
#include "game/world/lands/stages/lake_wind.h"
#include "game/world/lands/stages/living_ground.h"
#include "game/world/lands/stages/plague_land.h"
#include "game/world/lands/stages/shadow_hall.h"
#include "game/world/lands/stages/shallows.h"
#include "game/world/lands/stages/war_portals.h"
#include "game/world/lands/towns/bell_works.h"
#include "game/world/lands/towns/bellows_works.h"
#include "game/world/lands/towns/boat_cradle.h"
#include "game/world/lands/towns/hearth_town.h"
#include "game/world/lands/towns/mirror_lake.h"
#include "game/world/lands/towns/night_tavern.h"
#include "game/world/lands/towns/river_lanterns.h"

namespace {
template <class T>
LandPart* make() {
    return new T;
}

struct PartRow {
    Id key;  // the part is made for each region whose record has this key
    LandPart* (*make)();
};
// clang-format off
const std::vector<PartRow> PARTS = {
    {"ash",            make<AshFall>},
    {"fog",            make<Fog>},
    {"motes",          make<Motes>},
    {"aurora",         make<Aurora>},
    {"bonfire",        make<NightTavern>},
    {"still_lake",     make<MirrorLake>},
    {"ferries",        make<Ferries>},          // before the cabins, which stand beside fords that aren't canals
    {"cabins",         make<Cabins>},
    {"tide",           make<Tide>},
    {"bells",          make<Bells>},
    {"currents",       make<Currents>},
    {"stakes",         make<Stakes>},
    {"tide_front",     make<TideFront>},
    {"beacon",         make<Beacon>},
    {"shallows",       make<Shallows>},
    {"portals",        make<WarPortals>},
    {"snow",           make<LakeWind>},
    {"plague",         make<PlagueLand>},
    {"bone_palace",    make<BonePalace>},
    {"shadow_hall",    make<ShadowHall>},
    {"living_ground",  make<LivingGround>},

    {"frost",          make<Frost>},        // before the parts that add more fires
    {"frost_fixed",    make<Frost>},
    {"cabin",          make<HunterCabin>},
    {"ice_people",     make<FrozenPeople>},
    {"shelter_window", make<ShelterWindow>},
    {"frost",          make<Blizzard>},     // after the fires and houses, because its pillars keep away from them
    {"frost_fixed",    make<Blizzard>},
    {"ice_lake",       make<IceLake>},
    {"wolf_night",     make<WolfNight>},
    {"shelter_room",   make<ShelterRoom>},
    {"frost",          make<IceStatues>},   // after all fires, because its statues stand around them
    {"coffins",        make<IceCoffins>},
    {"icicles",        make<IceCave>},

    {"onlooker",       make<Onlooker>},
    {"river_lanterns", make<RiverLanterns>},
    {"bellows_works",  make<BellowsWorks>},
    {"bell_works",     make<BellWorks>},
    {"boat_cradle",    make<BoatCradle>},
    {"hearth_town",    make<HearthTown>},

    {"curse_map",      make<ShipCurse>},         // first, because the other parts of the ship need it
    {"curse_map",      make<Ladders>},           // before the parts that lock ladders
    {"curse_map",      make<ShipLanterns>},
    {"curse_map",      make<CrewPosts>},
    // puzzles, deck by deck
    {"curse_map",      make<Gangway>},
    {"curse_map",      make<Capstan>},
    {"curse_map",      make<PowderGun>},
    {"curse_map",      make<LogPages>},
    {"curse_map",      make<CursedCoins>},
    {"curse_map",      make<Bilge>},
    // traps
    {"curse_map",      make<PowderKegs>},
    {"curse_map",      make<GunDeck>},
    {"curse_map",      make<RottenPlanks>},
    {"curse_map",      make<CargoTraps>},
    {"curse_map",      make<LeaningDeck>},
    // the captain, the escape from the sinking ship, and the last fight on the beach
    {"curse_map",      make<CaptainsDoor>},
    {"curse_map",      make<Escape>},
    {"curse_map",      make<SoulLanterns>},
};
// clang-format on
}  // namespace

std::vector<LandPart*> LandPart::of(const Dict& region, LandHost* host) {
    std::vector<LandPart*> parts;
    for (const PartRow& row : PARTS)
        if (region.has(row.key)) {
            parts.push_back(row.make());
            parts.back()->host = host;
        }
    return parts;
}
