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

// All that stands in quotes under game/: a key that isn't among them is read by nobody.
std::unordered_set<std::string> words_of_the_code() {
    std::unordered_set<std::string> words;
    for (auto& entry : std::filesystem::recursive_directory_iterator("game")) {
        if (!entry.is_regular_file())
            continue;
        std::ifstream file(entry.path());
        std::string code{std::istreambuf_iterator<char>(file), {}};
        for (size_t from = code.find('"'), to; from != code.npos && (to = code.find('"', from + 1)) != code.npos; from = to)
            words.insert(code.substr(from + 1, to - from - 1));
    }
    return words;
}

// What stands under these is a word of the code as well: how somebody falls apart, how a skill is aimed.
const std::set<std::string> SAYS_HOW = {"affixes", "aim", "death", "elem", "size"};

void expect_known(const Value& value, const std::string& where) {
    static const std::unordered_set<std::string> KNOWN = words_of_the_code();
    if (value.is_list())
        for (const Value& item : value.list())
            expect_known(item, where);
    if (value.is_dict())
        for (const auto& [key, item] : value.dict()) {
            bool number = std::ranges::all_of(key.text(), [](char c) { return '0' <= c && c <= '9'; });
            EXPECT_TRUE(number || KNOWN.contains(key.text())) << where << " has a \"" << key.text() << "\", which nobody reads: is it misspelt?";
            if (SAYS_HOW.contains(key.text()))
                for (const Value& word : item.is_list() ? item.list() : List{item})
                    EXPECT_TRUE(KNOWN.contains(word.text())) << where << " has the " << key.text() << " \"" << word.text() << "\", which nobody knows";
            expect_known(item, where);
        }
}

}  // namespace

// The game takes the usual value for a key that it doesn't find, and nobody would hear of the slip.
TEST(Tables, HaveNoKeyThatNobodyReads) {
    Dict loot = Items::table("loot").dict();
    for (const Dict& table : {MonsterDefs::defs(), RegionDefs::regions(), QuestDefs::QUESTS(), QuestDefs::TOWNSFOLK(), loot.dict("tables"), loot.dict("rules")})
        for (const auto& [id, record] : table)
            expect_known(record, id.text());
    for (const char* table : {"bases", "affixes", "gems", "runes", "runewords", "sets", "uniques"})
        for (const Value& record : Items::table(table).list())
            expect_known(record, record.dict().text("id"));
    for (Id cls : ClassDefs::ids())
        for (Id skill : SkillDefs::all_ids(true, cls))
            expect_known(SkillDefs::info(skill), skill.text());
}
