#include "game/world/region_defs.h"

#include <algorithm>

const std::vector<Act>& RegionDefs::acts() {
    static const std::vector<Act> ACTS{
        {.name = "第一幕", .town = "town",
         .order = {"town", "wilds", "tusk_den", "bone_hills", "graveyard", "gravedigger_yard", "fog_marsh",
                   "catacombs_1", "catacombs_2", "catacombs_3", "cloister", "monastery", "monastery_2", "sanctum"}},
        {.name = "第二幕", .town = "duanqiao", .unlock_quest = "queen",
         .order = {"duanqiao", "mud_flats", "hook_ditch", "outer_city", "old_sluice", "canal_ward", "royal_drains",
                   "inner_city", "palace", "bone_sanctum"}},
        {.name = "第三幕", .town = "xuantie", .unlock_quest = "bone_king",
         .order = {"xuantie", "ash_slope", "burn_rift", "old_mine", "slag_sea", "foundry_yard", "foundry_hall",
                   "furnace_heart", "fire_sanctum"}},
        {.name = "第四幕", .town = "wangmen", .unlock_quest = "furnace_lord",
         .order = {"wangmen", "cliff_road", "old_field", "whisper_hall", "gate_front", "gate_inside"}},
        {.name = "第五幕", .town = "roofs", .unlock_quest = "walk_in",
         .order = {"roofs", "reef_beach", "pier_docks", "fish_market", "salt_works", "lower_canals", "tide_bell",
                   "ship_graveyard", "causeway", "seabed_city", "manor_1", "manor_2", "manor_3", "tide_altar"},
         .anthology = true, .entry = "reef_beach",
         .intro = {{"船夫", "天亮二十天了。别处都在晒被子。"},
                   {"船夫", "前面那座城还在抽签。我问为什么，他们说，没人说停。"},
                   {"船夫", "靠岸了。看见水往回跑，你就往高处跑。"}}},
        {.name = "第六幕", .town = "hearth", .unlock_quest = "walk_in",
         .order = {"hearth", "snow_line", "kiln_slope", "frozen_mill", "frozen_lake", "wolf_road", "wind_gap",
                   "ice_falls", "snow_hollow", "shelter"},
         .anthology = true, .entry = "snow_line",
         .intro = {{"赶雪橇的", "山下都化冻了，就这座山没有。"},
                   {"赶雪橇的", "有人说，是没人上来告诉它。坐稳。"}}},
        {.name = "第七幕", .town = "night_tavern", .unlock_quest = "walk_in",
         .order = {"night_tavern", "act7_scorched", "act7_shallows", "act7_battlefield", "act7_altar", "act7_icelake",
                   "act7_plague", "act7_bone_palace", "act7_eye_throat", "act7_shadow_hall", "act7_brood_nest"},
         .anthology = true, .entry = "night_tavern"},
        {.name = "第八幕", .town = "mirror_lake", .unlock_quest = "walk_in",
         .order = {"mirror_lake", "act8_ship"},
         .anthology = true, .wip = true, .abyss_floor = 40, .entry = "mirror_lake"},
    };
    return ACTS;
}

const std::vector<Id>& RegionDefs::order() {
    static const std::vector<Id> ORDER = [] {
        std::vector<Id> all;
        for (const Act& act : acts())
            all.insert(all.end(), act.order.begin(), act.order.end());
        return all;
    }();
    return ORDER;
}

// The regions' own records are still to come.
const Dict& RegionDefs::get_def(Id) {
    static const Dict none;
    return none;
}
int RegionDefs::act_of(Id region) {
    for (size_t i = 0; i < acts().size(); i++)
        if (std::ranges::count(acts()[i].order, region))
            return int(i);
    return 0;
}
bool RegionDefs::is_side(Id) { return false; }
