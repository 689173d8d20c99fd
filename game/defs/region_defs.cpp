#include "game/defs/region_defs.h"

#include "engine/files/files.h"
#include "engine/values/json.h"
#include "engine/values/random.h"
#include "engine/values/text.h"

#include <algorithm>
#include <unordered_map>

namespace {

// Reads the records of all regions. In the files, groups of monsters are texts; here they are converted to lists.
struct RegionTables {
    Dict regions;
    std::vector<std::string> faults;
    bool intact = true;  // false if a file has a syntax error

    RegionTables() {
        _shared = _read("shared.json");
        for (const std::string& name : files::list("data/regions")) {
            if (!name.ends_with(".json") || name == "shared.json")
                continue;
            for (const auto& [id, record] : _read(name)) {
                _where = name + ": " + id.text();
                regions.set(id, _convert(record.dict()));
            }
        }
    }

private:
    Dict _shared;
    std::string _where;

    void _fault(const std::string& what) { faults.push_back("data/regions/" + _where + ": " + what); }

    Dict _read(const std::string& name) {
        json::Parsed parsed = json::parse(files::read_or("data/regions/" + name));
        _where = name;
        if (!parsed.ok()) {
            _fault(parsed.error);
            intact = false;
        }
        return parsed.value.dict();
    }

    // "imp 5-8, imp_shaman 1" → [["imp", 5, 8], ["imp_shaman", 1, 1]]
    List _group(const std::string& words) {
        List group;
        for (const std::string& part : text::split(words, ",")) {
            std::vector<std::string> member = text::split(text::strip(part), " ", false);
            std::vector<std::string> count = text::split(member.size() == 2 ? member[1] : "", "-");
            int min = int(text::to_number(count[0])), max = int(text::to_number(count.back()));
            if (member.size() != 2 || min < 1 || max < min)
                _fault("can't read the group \"" + words + "\"");
            else
                group.add(List{member[0], min, max});
        }
        return group;
    }

    // Weight, monsters, and the third of the map (0 to 2) from which on the pack appears:
    // "25: hound 2-3 @1" → [25, [["hound", 2, 3]], 1]
    List _pack(const std::string& words) {
        size_t colon = words.find(':'), at = words.find('@');
        int weight = int(text::to_number(words));
        if (colon == std::string::npos || weight < 1) {
            _fault("a pack needs its weight: \"" + words + "\"");
            return {};
        }
        List pack{weight, _group(words.substr(colon + 1, at == std::string::npos ? at : at - colon - 1))};
        if (at != std::string::npos)
            pack.add(int(text::to_number(words.substr(at + 1))));
        return pack;
    }

    // "crate 3, chest 2" → [["crate", 3], ["chest", 2]]
    List _weights(const std::string& words) {
        List weights;
        for (const Value& member : _group(words))
            weights.add(List{member.list()[0], member.list()[1]});
        return weights;
    }

    Value _shared_entry(Id table, const Value& name) {
        const Value& found = _shared.dict(table).get(name.id());
        if (found.is_none())
            _fault("shared.json has no " + table.text() + " \"" + name.text() + "\"");
        return found;
    }

    Value _elite(const Value& words) {
        return _group(words.text().find(' ') == std::string::npos ? _shared_entry("groups", words).text()
                                                                  : words.text());
    }

    Value _packs(const Value& list_or_name) {
        List packs;
        for (const Value& pack : (list_or_name.is_text() ? _shared_entry("packs", list_or_name) : list_or_name).list())
            packs.add(_pack(pack.text()));
        return packs;
    }

    Dict _convert(Dict record) {
        if (record.flag("echo"))
            record.merge(_shared.dict("echo"));
        for (auto& [key, value] : record) {
            if (key == "packs" || key == "water_packs") {
                value = _packs(value);
            } else if (key == "elite" || key == "deep_elite") {
                value = _elite(value);
            } else if (key == "elites" && value.list()[0].is_text()) {
                for (Value& group : value.list())
                    group = _elite(group);
            } else if (key == "unique") {
                value.dict().set("minions", _group(value.dict().text("minions")));
            } else if (key == "breakables") {
                Dict config = _shared_entry("breakables", value).dict().deep_copy();
                config.set("common", _weights(config.text("common")));
                config.set("specials", _weights(config.text("specials")));
                value = config;
            }
        }
        return record;
    }
};

const RegionTables& region_tables() {
    static const RegionTables read;
    return read;
}

}  // namespace

const std::vector<Act>& RegionDefs::acts() {
    static const std::vector<Act> ACTS{
        {.name = "第一幕",
         .town = "town",
         .order = {"town", "wilds", "tusk_den", "bone_hills", "graveyard", "gravedigger_yard", "fog_marsh",
                   "catacombs_1", "catacombs_2", "catacombs_3", "cloister", "monastery", "monastery_2", "sanctum"}},
        {.name = "第二幕",
         .town = "duanqiao",
         .unlock_quest = "queen",
         .order = {"duanqiao", "mud_flats", "hook_ditch", "outer_city", "old_sluice", "canal_ward", "royal_drains",
                   "inner_city", "palace", "bone_sanctum"}},
        {.name = "第三幕",
         .town = "xuantie",
         .unlock_quest = "bone_king",
         .order = {"xuantie", "ash_slope", "burn_rift", "old_mine", "slag_sea", "foundry_yard", "foundry_hall",
                   "furnace_heart", "fire_sanctum"}},
        {.name = "第四幕",
         .town = "wangmen",
         .unlock_quest = "furnace_lord",
         .order = {"wangmen", "cliff_road", "old_field", "whisper_hall", "gate_front", "gate_inside"}},
        {.name = "第五幕",
         .town = "roofs",
         .unlock_quest = "walk_in",
         .order = {"roofs", "reef_beach", "pier_docks", "fish_market", "salt_works", "lower_canals", "tide_bell",
                   "ship_graveyard", "causeway", "seabed_city", "manor_1", "manor_2", "manor_3", "tide_altar"},
         .anthology = true,
         .entry = "reef_beach",
         .intro = {{"船夫", "天亮二十天了。别处都在晒被子。"},
                   {"船夫", "前面那座城还在抽签。我问为什么，他们说，没人说停。"},
                   {"船夫", "靠岸了。看见水往回跑，你就往高处跑。"}}},
        {.name = "第六幕",
         .town = "hearth",
         .unlock_quest = "walk_in",
         .order = {"hearth", "snow_line", "kiln_slope", "frozen_mill", "frozen_lake", "wolf_road", "wind_gap",
                   "ice_falls", "snow_hollow", "shelter"},
         .anthology = true,
         .entry = "snow_line",
         .intro = {{"赶雪橇的", "山下都化冻了，就这座山没有。"}, {"赶雪橇的", "有人说，是没人上来告诉它。坐稳。"}}},
        {.name = "第七幕",
         .town = "night_tavern",
         .unlock_quest = "walk_in",
         .order = {"night_tavern", "act7_scorched", "act7_shallows", "act7_battlefield", "act7_altar", "act7_icelake",
                   "act7_plague", "act7_bone_palace", "act7_eye_throat", "act7_shadow_hall", "act7_brood_nest"},
         .anthology = true,
         .entry = "night_tavern"},
        {.name = "第八幕",
         .town = "mirror_lake",
         .unlock_quest = "walk_in",
         .order = {"mirror_lake", "act8_ship"},
         .anthology = true,
         .abyss_floor = 40,
         .entry = "mirror_lake"},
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

const std::vector<Id>& RegionDefs::sides() {
    static const std::vector<Id> SIDES = [] {
        std::vector<Id> all;
        for (const auto& [id, record] : regions())
            if (side_home(id))
                all.push_back(id);
        return all;
    }();
    return SIDES;
}

const Dict& RegionDefs::regions() { return region_tables().regions; }
const std::vector<std::string>& RegionDefs::faults() { return region_tables().faults; }

bool RegionDefs::tables_ok() {
    auto known = [](Id region) { return regions().has(region); };
    bool echoes =
        std::any_of(regions().begin(), regions().end(), [](const Dict::Entry& land) { return is_echo(land.key); });
    return region_tables().intact && echoes && std::ranges::all_of(order(), known);
}

const Dict& RegionDefs::get_def(Id region) {
    // This function is called many times a tick, so the dictionaries are prepared once.
    static const std::unordered_map<Id, Dict> RECORDS = [] {
        std::unordered_map<Id, Dict> all;
        for (const auto& [id, record] : region_tables().regions)
            all.emplace(id, record.dict());
        return all;
    }();
    static const Dict NONE;
    auto found = RECORDS.find(region);
    return found == RECORDS.end() ? NONE : found->second;
}

bool RegionDefs::is_side(Id region) { return std::ranges::count(sides(), region); }

bool RegionDefs::in_list(Id region) {
    return !is_side(region) && !is_echo(region) && !is_stage(region) && !is_curse(region);
}

Id RegionDefs::side_home(Id region) {
    for (int i = 0; i < 8; i++) {
        const Dict& record = get_def(region);
        if (record.has("back"_id))
            return record.id("back"_id);
        region = record.id("next"_id);
    }
    return {};
}

int RegionDefs::act_of(Id region) {
    if (is_echo(region))
        return ECHO_ACT;
    if (is_side(region))
        region = side_home(region);
    for (size_t i = 0; i < acts().size(); i++)
        if (std::ranges::count(acts()[i].order, region))
            return int(i);
    return 0;
}

const Act& RegionDefs::act_at(int act) { return acts()[size_t(std::clamp(act, 0, int(acts().size()) - 1))]; }
bool RegionDefs::act_is_anthology(int act) {
    return act >= 0 && act < int(acts().size()) && acts()[size_t(act)].anthology;
}
Id RegionDefs::act_town(int act) { return act_at(act).town; }
const std::string& RegionDefs::act_name(int act) { return act_at(act).name; }

Id RegionDefs::load_town(const Dict& hero) {
    int act = std::clamp(hero.whole("act"_id, 1) - 1, 0, int(acts().size()) - 1);
    if (!hero.flag("temp"_id)) {
        while (act > 0 && act_at(act).wip)
            act--;
        if (act_at(act).wip)
            return "town";
    }
    return act_at(act).town;
}

int64_t RegionDefs::map_seed(Id region) {
    const Value& own = get_def(region).get("seed"_id);
    return own.is_none() ? hash_text(region.text()) % 1'000'000 : own.whole();
}

std::string RegionDefs::late_acts_label() {
    std::vector<std::string> names;
    for (const Act& act : acts())
        if (act.anthology && !act.wip)
            names.push_back(act.name);
    if (names.empty())
        return "";
    if (names.size() == 1)
        return "「" + names[0] + "」";
    const std::string& first = names.front();
    return "「" + text::substring(first, 0, text::length(first) - 1) + "～" + text::substring(names.back(), 1) + "」";
}
