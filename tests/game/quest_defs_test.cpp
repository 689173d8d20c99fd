#include "game/defs/quest_defs.h"

#include "engine/canvas/font.h"
#include "engine/values/text.h"
#include "game/defs/monster_defs.h"
#include "game/defs/region_defs.h"
#include "game/items/items.h"
#include "game/quests/demon_avatars.h"
#include "game/quests/tavern_sage.h"

#include <gtest/gtest.h>
#include <map>
#include <set>

// The story is written by hand: these tests read it like a proof-reader, and say where.
namespace {

bool is_npc(Id npc) { return QuestDefs::TOWNSFOLK().has(npc); }

void expect_condition(const Dict& condition, const std::string& where) {
    for (const auto& [key, value] : condition) {
        if (key == "q")
            EXPECT_TRUE(QuestDefs::QUESTS().has(value.id())) << where << " names quest " << value.text();
        else if (key == "heard") {
            std::string heard = value.text();
            size_t colon = heard.find(':');
            bool known = false;
            for (const Value& story : QuestDefs::STORIES().list(Id(heard.substr(0, colon))))
                known |= story.dict().text("id") == heard.substr(colon + 1);
            EXPECT_TRUE(known) << where << " waits for " << heard;
        } else {
            const std::set<std::string> others{"is", "stage", "before", "flag", "not_flag", "abyss", "tier_open"};
            EXPECT_TRUE(others.contains(key.text())) << where << " has the condition " << key.text();
        }
    }
}

// Every text that a player reads, with the place where it stands.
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

TEST(QuestDefs, FilesCanBeRead) {
    for (const std::string& fault : QuestDefs::faults())
        ADD_FAILURE() << fault;
    int act = 0;
    for (Id quest : QuestDefs::ORDER()) {
        EXPECT_GE(QuestDefs::QUESTS().dict(quest).whole("act"), act) << quest.text() << " stands behind quests of a later act";
        act = QuestDefs::QUESTS().dict(quest).whole("act");
    }
}

TEST(QuestDefs, EveryQuestCanBeTakenDoneAndHandedIn) {
    const std::set<std::string> rewards{"gold", "gold_flat", "exp", "exp_flat", "skill", "life", "res", "discount", "shop",
                                        "weapon", "ilvl", "runes", "item", "unique", "recipes", "goods"};
    for (const auto& [id, value] : QuestDefs::QUESTS()) {
        Dict quest = value.dict();
        std::string name = id.text();
        for (const char* key : {"title", "goal"})
            EXPECT_FALSE(quest.text(key).empty()) << name << " has no " << key;
        Id kind = quest.id("kind");
        EXPECT_TRUE(kind == "main" || kind == "side" || kind == "chain") << name << " is of the kind " << kind.text();
        EXPECT_LE(quest.whole("requires"), int(QuestDefs::ORDER().size())) << name << " waits for more than the whole story";
        List regions = quest.get("region").is_list() ? quest.list("region") : List{quest.get("region")};
        for (const Value& region : regions)
            EXPECT_TRUE(!region.id() || RegionDefs::regions().has(region.id())) << name << " leads to " << region.text();

        Id giver = quest.id("giver"), turn_in = quest.id("turn_in");
        EXPECT_TRUE(!giver || is_npc(giver)) << name << " is given by " << giver.text();
        EXPECT_TRUE(!turn_in || is_npc(turn_in)) << name << " goes to " << turn_in.text();
        EXPECT_EQ(quest.list("offer").size(), giver ? 3 : 0) << name << ": lines of the offer";
        EXPECT_EQ(quest.list("ready").empty(), !turn_in) << name << ": what does " << turn_in.text() << " say when it is done?";
        if (name != "fourth_seal") {            // she tells it to all as soon as he has said yes
            EXPECT_EQ(quest.list("active").empty(), !giver) << name << ": what does " << giver.text() << " say until it is done?";
            EXPECT_EQ(quest.list("ready_giver").empty(), !giver || !turn_in || giver == turn_in)
                << name << ": does " << giver.text() << " send him on to " << turn_in.text() << '?';
        }

        EXPECT_FALSE(quest.list("need").empty()) << name << " asks for nothing";
        for (const Value& need : quest.list("need")) {
            Id what = need.list().get(1).id(), kind = need.list().get(0).id();
            EXPECT_TRUE(kind == "boss" || kind == "item" || kind == "flag") << name << " needs a " << kind.text();
            EXPECT_TRUE(kind != "boss" || MonsterDefs::has(what)) << name << " needs the fall of " << what.text();
            EXPECT_TRUE(kind != "item" || QuestDefs::ITEMS().has(what)) << name << " needs " << what.text();
        }
        for (const Value& step : quest.list("steps"))
            EXPECT_TRUE(regions.has(step.list().get(0))) << name << " has a step in " << step.list().get(0).text();
        for (const auto& [key, value] : quest.dict("reward"))
            EXPECT_TRUE(rewards.contains(key.text())) << name << " pays with " << key.text() << ", which nobody knows";
        Id gift = quest.dict("reward").id("item"), unique = quest.dict("reward").id("unique");
        EXPECT_TRUE(!gift || QuestDefs::ITEMS().has(gift)) << name << " pays with " << gift.text();
        EXPECT_TRUE(!unique || !Items::unique(unique).empty()) << name << " pays with " << unique.text();
    }
    // Nobody stands there to say what the world has become by it.
    for (Id quest : {"sigil", "open_sluices", "royal_writ", "letters", "bellows", "last_bell", "the_roll", "late_bell", "taken_ones",
                     "older_city", "ebb", "boat", "embers", "the_ledger", "wolf_pass", "hunter_cabin", "the_window", "the_dawn", "signposts"})
        EXPECT_TRUE(QuestDefs::QUESTS().dict(quest).has("done_toast")) << quest.text();
}

TEST(QuestDefs, ThingsToFindFitTheirQuests) {
    EXPECT_EQ(QuestDefs::PAGES().size(), QuestDefs::QUESTS().dict("diary").list("need").get(0).list().get(2).whole()) << "pages to find, pages asked for";
    for (const Value& letter : QuestDefs::LETTERS())
        EXPECT_TRUE(is_npc(letter.dict().id("to"))) << letter.dict().text("title");
    for (const auto& [id, chain] : QuestDefs::PART_CHAINS()) {
        EXPECT_TRUE(QuestDefs::QUESTS().has(id)) << id.text();
        EXPECT_TRUE(QuestDefs::ITEMS().has(chain.dict().id("item"))) << id.text();
        EXPECT_TRUE(is_npc(chain.dict().id("to", QuestDefs::BELLOWS_TO))) << id.text();
        for (const Value& part : chain.dict().list("list"))
            EXPECT_FALSE(part.dict().list("give").empty()) << id.text();
    }
    for (const auto& [hero, chain] : QuestDefs::CLASS_CHAINS())
        EXPECT_TRUE(chain.dict().list("pieces").size() == QuestDefs::CHAIN_PIECES &&
                    !Items::unique(chain.dict().id("final")).empty()) << hero.text();
}

TEST(QuestDefs, PeopleTellTheirStoriesInOrder) {
    for (const auto& [npc, entries] : QuestDefs::STORIES()) {
        std::set<std::string> ids;
        int stage = 0;
        for (const Value& value : entries.list()) {
            Dict story = value.dict();
            std::string where = npc.text() + ":" + story.text("id");
            expect_condition(story.dict("if"), where);
            EXPECT_TRUE(ids.insert(story.text("id")).second) << where << " stands there twice";
            EXPECT_GE(story.dict("if").whole("stage", stage), stage) << where << " comes too early";
            stage = story.dict("if").whole("stage", stage);
            EXPECT_TRUE(story.list("lines").size() >= 2 && story.list("lines").size() <= 6) << where;
            for (const Value& line : story.list("lines"))
                EXPECT_TRUE(text::length(line.text()) >= 4 && text::length(line.text()) <= 54) << where << ": " << line.text();
        }
    }
}

TEST(QuestDefs, PeopleAlwaysHaveSomethingToSay) {
    for (const auto& [npc, lines] : QuestDefs::IDLE())
        EXPECT_TRUE(lines.dict().has("0") || npc == "lia") << npc.text();
    for (const auto& [npc, entries] : QuestDefs::BARKS())
        for (const Value& entry : entries.list()) {
            expect_condition(entry.list().get(0).dict(), "barks of " + npc.text());
            for (const Value& line : entry.list().get(1).list())
                EXPECT_LE(text::length(line.text()), 16) << npc.text() << ": " << line.text();
        }
    for (const auto& [npc, entries] : QuestDefs::IDLE_IF())
        for (const Value& entry : entries.list())
            expect_condition(entry.list().get(0).dict(), "idle_if of " + npc.text());
    for (const Value& value : QuestDefs::CHATS()) {
        List chat = value.list();
        expect_condition(chat.get(0).dict(), "chat " + chat.get(2).text());
        for (int who : {1, 3}) {
            EXPECT_TRUE(is_npc(chat.get(who).id())) << chat.get(who).text();
            EXPECT_LE(text::length(chat.get(who + 1).text()), 18) << chat.get(who + 1).text();
        }
    }
}

// Whoever sits by the fire tells half of it three times, and then how his other half is beaten.
TEST(QuestDefs, TheTavernKnowsEveryDemon) {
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

// House style: words that nobody in this world says, and no joke told twice; and only what the
// font can write.
TEST(QuestDefs, LinesSoundLikeOurWorld) {
    const std::vector<std::string> never{
        "勇者", "冒险者", "旅人啊", "命运", "宿命", "注定", "救赎", "永恒", "无尽", "吞噬", "降临", "苏醒", "觉醒", "远古",
        "传说中", "邪恶的力量", "黑暗势力", "光明", "希望", "绝望", "灵魂深处", "这片土地", "小心行事", "祝你好运",
        "时间不多了", "仿佛", "宛如", "黎明", "牺牲", "献祭", "非常", "其实他是好人"};
    std::map<std::string, std::string> seen;
    for (const auto& [where, line] : all_texts()) {
        for (uint32_t character : text::characters(line))
            EXPECT_TRUE(Font::has_glyph(character)) << where << " needs " << text::from_character(character) << ": " << line;
        for (const std::string& word : never)
            EXPECT_EQ(line.find(word), line.npos) << where << " says " << word << ": " << line;
        if (text::length(line) < 8 || line.starts_with("（") || where.starts_with("quests"))
            continue;
        auto [first, is_new] = seen.emplace(line, where);
        EXPECT_TRUE(is_new) << where << " repeats " << first->second << ": " << line;
    }
}
