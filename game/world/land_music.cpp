#include "game/world/land_music.h"

#include "game/defs/region_defs.h"

#include <unordered_map>

namespace {

// Maps tile sets to music tracks. For a tile set that isn't listed, the track has the same name as the tile set.
const std::unordered_map<Id, Id>& music_of_tiles() {
    static const std::unordered_map<Id, Id> MUSIC = [] {
        std::unordered_map<Id, Id> all;
        for (auto& [music, sets] : std::vector<std::pair<const char*, std::vector<const char*>>>{
                 {"wilds",
                  {"bone_hills", "snowline", "kilnslope", "frozenriver", "frozenlake", "wolfroad", "windgap", "icefall",
                   "snowhollow", "icecave"}},
                 {"graveyard", {"fog_marsh", "cloister"}},
                 {"catacombs", {"burrow", "tunnel", "old_tomb", "bat_cave"}},
                 {"sunken_city", {"mud_flats", "canal", "fishmarket", "lowcanal", "belltower", "seabed"}},
                 {"waterway", {"icecellar", "reef", "harbor", "saltpans", "wreckshore", "causeway"}},
                 {"abyss", {"abyss_cliff", "watch_tomb", "void_hall", "gate_hall"}},
                 {"duanqiao", {"roofs", "nighttavern"}},
                 {"monastery", {"chapel", "lost_bell"}},
                 {"palace", {"library", "manor"}},
                 {"mine", {"tagvault"}},
                 {"foundry", {"furnace"}},
                 {"town", {"hearth"}}})
            for (const char* set : sets)
                all[set] = music;
        return all;
    }();
    return MUSIC;
}

}  // namespace

Id land_music(Id region) {
    const Dict& record = RegionDefs::get_def(region);
    if (Id own = record.id("music"))
        return own;
    auto found = music_of_tiles().find(record.id("tiles"));
    return found == music_of_tiles().end() ? record.id("tiles") : found->second;
}
