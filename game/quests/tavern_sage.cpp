#include "game/quests/tavern_sage.h"

#include "game/defs/quest_defs.h"

namespace {
Dict sage() { return QuestDefs::NIGHT_TAVERN().dict("sage"_id); }
}  // namespace

Dict TavernSage::INFO() { return {{"who", "智者"}, {"role", ""}, {"color", sage()["color"_id]}}; }
const std::string& TavernSage::GREETING() { return sage().text("greeting"_id); }

const std::vector<std::string>& TavernSage::ORDER() {
    static const std::vector<std::string> ORDER{"火焰恶魔", "水魔王",   "古代狂战士", "邪恶术士", "冰魔",
                                                "瘟疫法师", "堕落国王", "古神之眼",   "影魔",     "万胎之母"};
    return ORDER;
}

List TavernSage::WEAKNESS(const std::string& demon) { return sage().dict("weakness"_id).list(demon); }

List TavernSage::talk(int n) {
    List talks = sage().list("talks"_id);
    return talks.empty() ? List{"……"} : talks[n % talks.size()].list();
}
