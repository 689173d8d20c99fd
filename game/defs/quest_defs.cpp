#include "game/defs/quest_defs.h"

#include "engine/files/files.h"
#include "engine/values/json.h"

#include <memory>

namespace {

// The files in data/quests/people/. They are listed here, so that a missing file is noticed.
const std::vector<std::string> TOWNS{"1_greystone", "2_duanqiao", "3_xuantie",   "4_wangmen",
                                     "5_roofs",     "6_hearth",   "7_everywhere"};

struct Tables {
    Dict quests, items, collections, scenes, heroes, tavern, lake;
    std::vector<Id> order, sides;
    Dict townsfolk, keepers, gate_folk, idle, idle_if, stories, barks, homes;
    List chats;
    QuestDefs::Spots lot_spots, truth_spots;
    std::vector<std::string> faults;

    Tables() {
        quests = _read("quests.json").dict();
        items = _read("items.json").dict();
        collections = _read("collections.json").dict();
        scenes = _read("scenes.json").dict();
        chats = _read("chats.json").list();
        heroes = _read("heroes.json").dict();
        tavern = _read("night_tavern.json").dict();
        lake = _read("mirror_lake.json").dict();
        for (const auto& [id, quest] : quests)
            (quest.dict().id("kind"_id) == "main"_id ? order : sides).push_back(id);
        for (const std::string& town : TOWNS)
            for (const auto& [npc, person] : _read("people/" + town + ".json").dict())
                _add_person(npc, person.dict());
        lot_spots = _spots("lot_spots");
        truth_spots = _spots("truth_spots");
    }

private:
    Value _read(const std::string& name) {
        std::string content;
        if (!files::read("data/quests/" + name, content)) {
            faults.push_back(name + ": can't be read");
            return {};
        }
        json::Parsed parsed = json::parse(content);
        if (!parsed.ok())
            faults.push_back(name + ": " + parsed.error);
        return parsed.value;
    }

    // In the files, all texts of a person are together. This adds them to the tables, of which there is one for each
    // topic.
    void _add_person(Id npc, const Dict& person) {
        townsfolk.set(npc, person);
        for (const auto& [town, shop] : person.dict("keeps"_id))
            keepers.open_dict(town).set(shop.id(), npc);
        if (person.has("to_gate"_id))
            gate_folk.set(npc, person["to_gate"_id]);
        for (auto [key, table] : {std::pair{"idle", &idle},
                                  {"idle_if", &idle_if},
                                  {"stories", &stories},
                                  {"barks", &barks},
                                  {"homes", &homes}})
            if (person.has(key))
                table->set(npc, person[key]);
    }

    QuestDefs::Spots _spots(Id table) {
        QuestDefs::Spots spots;
        for (const auto& [npc, at] : scenes.dict(table))
            spots[npc] = QuestDefs::cell(at);
        return spots;
    }
};

const Tables& tables() {
    static const Tables read;
    return read;
}

}  // namespace

Dict QuestDefs::QUESTS() { return tables().quests; }
const std::vector<Id>& QuestDefs::ORDER() { return tables().order; }
const std::vector<Id>& QuestDefs::SIDES() { return tables().sides; }
Dict QuestDefs::SAIL_LINES() { return tables().scenes.dict("sail_lines"_id); }
Dict QuestDefs::HEROES() { return tables().heroes; }

Dict QuestDefs::ITEMS() { return tables().items; }
List QuestDefs::PAGES() { return tables().collections.list("pages"_id); }
List QuestDefs::LETTERS() { return tables().collections.list("letters"_id); }
Dict QuestDefs::CLASS_CHAINS() { return tables().collections.dict("class_chains"_id); }
Dict QuestDefs::PART_CHAINS() { return tables().collections.dict("part_chains"_id); }
Dict QuestDefs::BOTTLES() { return tables().collections.dict("bottles"_id); }
List QuestDefs::KEEPER_LOG() { return tables().collections.list("keeper_log"_id); }

Dict QuestDefs::TOWNSFOLK() { return tables().townsfolk; }
Id QuestDefs::keeper(Id town, Id shop) { return tables().keepers.dict(town).id(shop); }
Dict QuestDefs::GATE_FOLK() { return tables().gate_folk; }
Dict QuestDefs::IDLE() { return tables().idle; }
Dict QuestDefs::IDLE_IF() { return tables().idle_if; }
Dict QuestDefs::STORIES() { return tables().stories; }
Dict QuestDefs::BARKS() { return tables().barks; }
Dict QuestDefs::NPC_HOMES() { return tables().homes; }
List QuestDefs::CHATS() { return tables().chats; }

List QuestDefs::LOT_DAY() { return tables().scenes.list("lot_day"_id); }
List QuestDefs::TRUTH_DAY() { return tables().scenes.list("truth_day"_id); }
List QuestDefs::ENDING_TOWN() { return tables().scenes.list("ending_town"_id); }
const QuestDefs::Spots& QuestDefs::LOT_SPOTS() { return tables().lot_spots; }
const QuestDefs::Spots& QuestDefs::TRUTH_SPOTS() { return tables().truth_spots; }

List QuestDefs::ENDING_IN() { return tables().scenes.list("ending_in"_id); }
const std::string& QuestDefs::ENDING_BELL() { return tables().scenes.text("ending_bell"_id); }
const std::string& QuestDefs::ENDING_SONG() { return tables().scenes.text("ending_song"_id); }
const std::string& QuestDefs::ENDING_WALK() { return tables().scenes.text("ending_walk"_id); }
List QuestDefs::ACT5_ENDING() { return tables().scenes.list("act5_ending"_id); }
const std::string& QuestDefs::ACT5_ENDING_BOAT() { return tables().scenes.text("act5_ending_boat"_id); }
const std::string& QuestDefs::ACT5_ENDING_STAY() { return tables().scenes.text("act5_ending_stay"_id); }
List QuestDefs::ACT6_ENDING() { return tables().scenes.list("act6_ending"_id); }
const std::string& QuestDefs::ACT6_ENDING_SIGNS() { return tables().scenes.text("act6_ending_signs"_id); }
const std::string& QuestDefs::ACT6_ENDING_STAY() { return tables().scenes.text("act6_ending_stay"_id); }
List QuestDefs::SONG() { return tables().scenes.list("song"_id); }

List QuestDefs::STELES() { return tables().scenes.list("steles"_id); }
List QuestDefs::EMPTY_STAKE() { return tables().scenes.list("empty_stake"_id); }
List QuestDefs::OLD_STELE() { return tables().scenes.list("old_stele"_id); }
List QuestDefs::HIDDEN_NOOK() { return tables().scenes.list("hidden_nook"_id); }
List QuestDefs::WINDOW_SCENE() { return tables().scenes.list("window_scene"_id); }
List QuestDefs::CABIN_INSIDE() { return tables().scenes.list("cabin_inside"_id); }
List QuestDefs::ICE_BROTHER() { return tables().scenes.list("ice_brother"_id); }

Dict QuestDefs::LAST_WORDS() { return tables().scenes.dict("last_words"_id); }
const std::string& QuestDefs::VASILY_LAST_GRISHA() { return tables().scenes.text("vasily_last_grisha"_id); }

Dict QuestDefs::NIGHT_TAVERN() { return tables().tavern; }
Dict QuestDefs::MIRROR_LAKE() { return tables().lake; }

Color QuestDefs::color(const Value& rgb) {
    List parts = rgb.list();
    return parts.size() < 3 ? Color(0.745, 0.745, 0.745) : Color(parts[0].num(), parts[1].num(), parts[2].num());
}

Cell QuestDefs::cell(const Value& xy) { return {xy.list().get(0).whole(), xy.list().get(1).whole()}; }

const std::vector<std::string>& QuestDefs::faults() { return tables().faults; }
