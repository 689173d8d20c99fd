#include "game/world/facilities.h"

#include "game/core/saves/save_manager.h"
#include "game/world/region_defs.h"

namespace {

const std::vector<Facility> FACILITIES = {
    {"merchant", "shop",    {2.5, 1.5}, "mara",   "商人",   "玛拉",     "灰石村的商人", "交易", {0.55, 0.35, 0.2}},
    {"alchemy",  "alchemy", {2.5, 1.5}, "eileen", "炼金师", "艾琳",     "炼金师",       "炼金", {0.3, 0.4, 0.6}},
    {"gamble",   "tent",    {1.5, 1.5}, "kuber",  "赌徒",   "独眼库伯", "赌徒",         "赌博", {0.5, 0.45, 0.2}},
    {"stash",    "stash",   {0.5, 1.5}, "",       "",       "",         "",             "",     {}},
};

// Who keeps a workplace elsewhere than in the first town. Without a tag the role stands for it.
struct Keeper {
    Id town, facility, npc;
    std::string who, role;
    Color color;
    std::string tag = "";
};
const std::vector<Keeper> KEEPERS = {
    {"duanqiao", "merchant", "sal",     "萨尔",     "打捞商",   {0.35, 0.45, 0.5}},
    {"duanqiao", "alchemy",  "nora",    "诺拉",     "药师",     {0.3, 0.5, 0.42}},
    {"duanqiao", "gamble",   "shell",   "贝壳婆婆", "赌徒",     {0.42, 0.34, 0.55}},
    {"roofs",    "merchant", "koban",   "科班",     "捞货的",   {0.5, 0.44, 0.2}},
    {"roofs",    "alchemy",  "sag",     "老萨格",   "熬盐的",   {0.45, 0.42, 0.36}},
    {"roofs",    "gamble",   "kailo",   "凯洛",     "捞瓶子的", {0.24, 0.4, 0.42}},
    {"hearth",   "merchant", "fyodor",  "费多尔",   "货郎",     {0.4, 0.34, 0.22}},
    {"hearth",   "alchemy",  "savely",  "老萨韦利", "烧炭的",   {0.3, 0.28, 0.26}},
    {"hearth",   "gamble",   "dasha",   "达莎",     "凿冰的",   {0.38, 0.46, 0.56}},
    {"xuantie",  "merchant", "brun",    "老布伦",   "矿工头",   {0.5, 0.36, 0.22}},
    {"xuantie",  "alchemy",  "vera",    "薇拉",     "铸工",     {0.55, 0.32, 0.2}},
    {"xuantie",  "gamble",   "knocker", "敲石人",   "赌徒",     {0.4, 0.36, 0.42}, "敲石人"},
    {"wangmen",  "merchant", "sal",     "萨尔",     "打捞商",   {0.35, 0.45, 0.5}},
    {"wangmen",  "alchemy",  "eileen",  "艾琳",     "炼金师",   {0.3, 0.4, 0.55}},
    {"wangmen",  "gamble",   "knocker", "敲石人",   "赌徒",     {0.4, 0.36, 0.42}, "敲石人"},
};

}  // namespace

const std::vector<Facility>& Facilities::all() { return FACILITIES; }

Facility Facilities::facility(Id id, Id town) {
    Facility found;
    for (const Facility& place : FACILITIES)
        if (place.id == id)
            found = place;
    for (const Keeper& keeper : KEEPERS)
        if (keeper.town == town && keeper.facility == id) {
            found.npc = keeper.npc;
            found.who = keeper.who;
            found.role = keeper.role;
            found.tag = keeper.tag.empty() ? keeper.role : keeper.tag;
            found.color = keeper.color;
        }
    return found;
}

std::string Facilities::keeper_name(Id id) {
    return facility(id, RegionDefs::act_town(SaveManager::get().current.whole("act", 1) - 1)).who;
}
