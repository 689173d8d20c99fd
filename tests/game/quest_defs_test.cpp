#include "game/defs/quest_defs.h"

#include "engine/canvas/font.h"
#include "engine/values/text.h"
#include "game/quests/demon_avatars.h"
#include "game/quests/tavern_sage.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <set>

// Proofreads the texts of the story and reports the place of each fault.
namespace {

// Collects all texts that players can read, with their place in the tables.
void walk(const Value& value, const std::string& where, std::vector<std::pair<std::string, std::string>>& texts) {
    if (value.is_text())
        texts.emplace_back(where, value.text());
    int i = 0;
    if (value.is_list())
        for (const Value& item : value.list())
            walk(item, where + "/" + std::to_string(i++), texts);
    if (value.is_dict())
        for (const auto& [key, item] : value.dict())
            walk(item, where + "/" + key.text(), texts);
}
std::vector<std::pair<std::string, std::string>> all_texts() {
    std::vector<std::pair<std::string, std::string>> texts;
    walk(QuestDefs::QUESTS(), "quests", texts);
    walk(QuestDefs::ITEMS(), "items", texts);
    walk(QuestDefs::PAGES(), "pages", texts);
    walk(QuestDefs::LETTERS(), "letters", texts);
    walk(QuestDefs::CLASS_CHAINS(), "class_chains", texts);
    walk(QuestDefs::PART_CHAINS(), "part_chains", texts);
    walk(QuestDefs::TOWNSFOLK(), "people", texts);
    walk(QuestDefs::CHATS(), "chats", texts);
    walk(QuestDefs::HEROES(), "heroes", texts);
    walk(QuestDefs::MIRROR_LAKE(), "mirror_lake", texts);
    walk(QuestDefs::NIGHT_TAVERN()["sage"], "night_tavern/sage", texts);
    std::erase_if(texts, [](auto& text) { return text.second.empty() || uint8_t(text.second[0]) < 0x80; });
    return texts;
}

}  // namespace

TEST(QuestDefs, FilesAreValidAndQuestsAreInOrder) {
    for (const std::string& fault : QuestDefs::faults())
        ADD_FAILURE() << fault;
    int act = 0;
    for (Id quest : QuestDefs::ORDER()) {
        EXPECT_GE(QuestDefs::QUESTS().dict(quest).whole("act"), act)
            << quest.text() << " comes after quests of a later act";
        act = QuestDefs::QUESTS().dict(quest).whole("act");
    }
}

TEST(QuestDefs, PeopleTellTheirStoriesInOrder) {
    for (const auto& [npc, entries] : QuestDefs::STORIES()) {
        std::set<std::string> ids;
        int stage = 0;
        for (const Value& value : entries.list()) {
            Dict story = value.dict();
            std::string where = npc.text() + ":" + story.text("id");
            EXPECT_TRUE(ids.insert(story.text("id")).second) << where << " exists twice";
            EXPECT_GE(story.dict("if").whole("stage", stage), stage) << where << " comes too early";
            stage = story.dict("if").whole("stage", stage);
            EXPECT_TRUE(story.list("lines").size() >= 2 && story.list("lines").size() <= 6) << where;
            for (const Value& line : story.list("lines"))
                EXPECT_TRUE(text::length(line.text()) >= 4 && text::length(line.text()) <= 54)
                    << where << ": " << line.text();
        }
    }
}

TEST(QuestDefs, PeopleAlwaysHaveSomethingToSay) {
    for (const auto& [npc, lines] : QuestDefs::IDLE())
        EXPECT_TRUE(lines.dict().has("0") || npc == "lia") << npc.text();
    for (const auto& [npc, entries] : QuestDefs::BARKS())
        for (const Value& entry : entries.list())
            for (const Value& line : entry.list().get(1).list())
                EXPECT_LE(text::length(line.text()), 16) << npc.text() << ": " << line.text();
    for (const Value& chat : QuestDefs::CHATS())
        for (int line : {2, 4})
            EXPECT_LE(text::length(chat.list().get(line).text()), 18) << chat.list().get(line).text();
}

// Only playing a quest shows that its land is still closed, or that something it needs doesn't
// exist. So every quest must be played by a script.
TEST(QuestDefs, EveryQuestIsPlayedByAScript) {
    std::set<std::string> followed;
    for (const auto& script : std::filesystem::directory_iterator("tests/scripts")) {
        std::ifstream file(script.path());
        for (std::string line; std::getline(file, line);)
            if (std::vector<std::string> words = text::split(line, " "); words.size() > 1 && words[0] == "follow")
                followed.insert(words[1]);
    }
    for (const auto& [id, value] : QuestDefs::QUESTS())
        EXPECT_TRUE(followed.contains(id.text()))
            << "tests/scripts/side_quests.txt or story.txt needs a line \"follow " << id.text() << '"';
}

// The people at the camp fire tell the first half of a demon's story in three parts, and then how it can be beaten.
TEST(QuestDefs, TavernTalksCoverEveryDemon) {
    for (const std::string& demon : TavernSage::ORDER())
        EXPECT_GE(TavernSage::WEAKNESS(demon).size(), 4) << demon;
    Dict avatars = QuestDefs::NIGHT_TAVERN().dict("avatars");
    EXPECT_EQ(avatars.size(), int(TavernSage::ORDER().size()));
    for (const auto& [avatar, record] : avatars) {
        EXPECT_EQ(DemonAvatars::of_region(record.dict().id("region")), avatar);
        EXPECT_EQ(DemonAvatars::talk(avatar, 6)[2].text(), "……故事长着呢，下回再说。") << avatar.text();
        EXPECT_EQ(DemonAvatars::talk(avatar, 3)[0].text(), "想打，就站起来。") << avatar.text();
    }
    EXPECT_EQ(DemonAvatars::talk("nobody", 5)[0].text(), "……");
}

// Texts mustn't use words that don't belong to this world, characters that the font lacks, or the same joke twice.
TEST(QuestDefs, TextsHaveNoForbiddenWordsMissingGlyphsOrRepetitions) {
    const std::vector<std::string> never{
        "勇者",       "冒险者", "旅人啊", "命运", "宿命",     "注定",     "救赎",     "永恒",
        "无尽",       "吞噬",   "降临",   "苏醒", "觉醒",     "远古",     "传说中",   "邪恶的力量",
        "黑暗势力",   "光明",   "希望",   "绝望", "灵魂深处", "这片土地", "小心行事", "祝你好运",
        "时间不多了", "仿佛",   "宛如",   "黎明", "牺牲",     "献祭",     "非常",     "其实他是好人"};
    std::map<std::string, std::string> seen;
    for (const auto& [where, line] : all_texts()) {
        for (uint32_t character : text::characters(line))
            EXPECT_TRUE(Font::has_glyph(character))
                << where << " needs " << text::from_character(character) << ": " << line;
        for (const std::string& word : never)
            EXPECT_EQ(line.find(word), line.npos) << where << " says " << word << ": " << line;
        if (text::length(line) < 8 || line.starts_with("（") || where.starts_with("quests"))
            continue;
        auto [first, is_new] = seen.emplace(line, where);
        EXPECT_TRUE(is_new) << where << " repeats " << first->second << ": " << line;
    }
}
