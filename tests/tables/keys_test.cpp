#include "game/defs/class_defs.h"
#include "game/defs/monster_defs.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/defs/skill_defs.h"
#include "game/items/items.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <set>
#include <unordered_set>

namespace {

// All texts in quotes under game/. A key of the tables that isn't among them is never read.
std::unordered_set<std::string> words_of_the_code() {
    std::unordered_set<std::string> words;
    for (auto& entry : std::filesystem::recursive_directory_iterator("game")) {
        if (!entry.is_regular_file())
            continue;
        std::ifstream file(entry.path());
        std::string code{std::istreambuf_iterator<char>(file), {}};
        for (size_t from = code.find('"'), to; from != code.npos && (to = code.find('"', from + 1)) != code.npos;
             from = to)
            words.insert(code.substr(from + 1, to - from - 1));
    }
    return words;
}

// The values of these keys must also appear in the code, for example the ways to aim a skill.
const std::set<std::string> SAYS_HOW = {"affixes", "aim", "death", "elem", "size"};

void expect_known(const Value& value, const std::string& where) {
    static const std::unordered_set<std::string> KNOWN = words_of_the_code();
    if (value.is_list())
        for (const Value& item : value.list())
            expect_known(item, where);
    if (value.is_dict())
        for (const auto& [key, item] : value.dict()) {
            bool number = std::ranges::all_of(key.text(), [](char c) { return '0' <= c && c <= '9'; });
            EXPECT_TRUE(number || KNOWN.contains(key.text()))
                << where << " has a \"" << key.text() << "\", which the game never reads. Is it misspelt?";
            if (SAYS_HOW.contains(key.text()))
                for (const Value& word : item.is_list() ? item.list() : List{item})
                    EXPECT_TRUE(KNOWN.contains(word.text())) << where << " has the " << key.text() << " \""
                                                             << word.text() << "\", which the game doesn't know";
            expect_known(item, where);
        }
}

}  // namespace

// If a key is misspelt, the game silently uses the default value.
TEST(Tables, ContainOnlyKeysThatTheGameReads) {
    Dict loot = Items::table("loot").dict();
    for (const Dict& table : {MonsterDefs::defs(), RegionDefs::regions(), QuestDefs::QUESTS(), QuestDefs::TOWNSFOLK(),
                              loot.dict("tables"), loot.dict("rules")})
        for (const auto& [id, record] : table)
            expect_known(record, id.text());
    for (const char* table : {"bases", "affixes", "gems", "runes", "runewords", "sets", "uniques"})
        for (const Value& record : Items::table(table).list())
            expect_known(record, record.dict().text("id"));
    for (Id cls : ClassDefs::ids())
        for (Id skill : SkillDefs::all_ids(true, cls))
            expect_known(SkillDefs::info(skill), skill.text());
}
