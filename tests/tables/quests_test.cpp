#include "game/defs/monster_defs.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/items/items.h"

#include <gtest/gtest.h>

#include <set>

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
            const std::set<std::string> others{"is",       "stage", "before", "flag",
                                               "not_flag", "act",   "abyss",  "tier_open"};
            EXPECT_TRUE(others.contains(key.text())) << where << " has the condition " << key.text();
        }
    }
}

}  // namespace

TEST(QuestTables, EveryQuestCanBeAcceptedCompletedAndHandedIn) {
    const std::set<std::string> rewards{"gold", "gold_flat", "exp",     "exp_flat", "skill", "life",
                                        "res",  "discount",  "shop",    "weapon",   "ilvl",  "runes",
                                        "item", "unique",    "recipes", "goods"};
    for (const auto& [id, value] : QuestDefs::QUESTS()) {
        Dict quest = value.dict();
        std::string name = id.text();
        for (const char* key : {"title", "goal"})
            EXPECT_FALSE(quest.text(key).empty()) << name << " has no " << key;
        Id kind = quest.id("kind");
        EXPECT_TRUE(kind == "main" || kind == "side" || kind == "chain") << name << " is of the kind " << kind.text();
        EXPECT_LE(quest.whole("requires"), int(QuestDefs::ORDER().size()))
            << name << " requires more main quests than there are";
        List regions = quest.get("region").is_list() ? quest.list("region") : List{quest.get("region")};
        for (const Value& region : regions)
            if (region.id()) {
                EXPECT_TRUE(RegionDefs::regions().has(region.id())) << name << " leads to " << region.text();
                EXPECT_EQ(quest.text("where").find(RegionDefs::title(region.id())), std::string::npos)
                    << name << " repeats the name of its land";
            }

        EXPECT_FALSE(quest["turn_in"].is_list()) << name << ": only one person can be its \"turn_in\"";
        Id giver = quest.id("giver"), turn_in = quest.id("turn_in");
        EXPECT_TRUE(!giver || is_npc(giver)) << name << " is given by " << giver.text();
        EXPECT_TRUE(!turn_in || is_npc(turn_in)) << name << " goes to " << turn_in.text();
        EXPECT_EQ(quest.list("offer").size(), giver ? 3 : 0) << name << ": lines of the offer";
        EXPECT_EQ(quest.list("ready").empty(), !turn_in)
            << name << ": what does " << turn_in.text() << " say when it is done?";
        if (name != "fourth_seal") {  // its giver tells the whole town the truth as soon as it is accepted
            EXPECT_EQ(quest.list("active").empty(), !giver)
                << name << ": what does " << giver.text() << " say until it is done?";
            EXPECT_EQ(quest.list("ready_giver").empty(), !giver || !turn_in || giver == turn_in)
                << name << ": does " << giver.text() << " send him on to " << turn_in.text() << '?';
        }

        EXPECT_FALSE(quest.list("need").empty()) << name << " asks for nothing";
        for (const Value& need : quest.list("need")) {
            Id what = need.list().get(1).id(), kind = need.list().get(0).id();
            EXPECT_TRUE(kind == "boss" || kind == "item" || kind == "flag") << name << " needs a " << kind.text();
            EXPECT_TRUE(kind != "boss" || MonsterDefs::has(what)) << name << " needs the death of " << what.text();
            EXPECT_TRUE(kind != "item" || QuestDefs::ITEMS().has(what))
                << name << " needs the item " << what.text() << ", which data/quests/items.json doesn't have";
        }
        for (const Value& step : quest.list("steps"))
            EXPECT_TRUE(regions.has(step.list().get(0))) << name << " has a step in " << step.list().get(0).text();
        for (const auto& [key, value] : quest.dict("reward"))
            EXPECT_TRUE(rewards.contains(key.text())) << name << " pays with " << key.text() << ", which doesn't exist";
        Id gift = quest.dict("reward").id("item"), unique = quest.dict("reward").id("unique");
        EXPECT_TRUE(!gift || QuestDefs::ITEMS().has(gift)) << name << " pays with " << gift.text();
        EXPECT_TRUE(!unique || !Items::unique(unique).empty()) << name << " pays with " << unique.text();
    }
    // No dialogue mentions what has changed after these quests, so a message must tell it.
    for (Id quest : {"sigil", "open_sluices", "royal_writ", "letters", "bellows", "last_bell", "the_roll", "late_bell",
                     "taken_ones", "older_city", "ebb", "boat", "embers", "the_ledger", "wolf_pass", "hunter_cabin",
                     "the_window", "the_dawn", "signposts"})
        EXPECT_TRUE(QuestDefs::QUESTS().dict(quest).has("done_toast")) << quest.text();
}

TEST(QuestTables, ThingsToFindMatchTheirQuests) {
    EXPECT_EQ(QuestDefs::PAGES().size(), QuestDefs::QUESTS().dict("diary").list("need").get(0).list().get(2).whole())
        << "pages to find, pages asked for";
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
                    !Items::unique(chain.dict().id("final")).empty())
            << hero.text();
}

TEST(QuestTables, ConditionsOfDialoguesCanBeMet) {
    for (const auto& [npc, stories] : QuestDefs::STORIES())
        for (const Value& story : stories.list())
            expect_condition(story.dict().dict("if"), npc.text() + ":" + story.dict().text("id"));
    for (const Dict& table : {QuestDefs::BARKS(), QuestDefs::IDLE_IF()})
        for (const auto& [npc, entries] : table)
            for (const Value& entry : entries.list())
                expect_condition(entry.list().get(0).dict(), npc.text());
    for (const List& scene : {QuestDefs::LOT_DAY(), QuestDefs::TRUTH_DAY(), QuestDefs::ENDING_TOWN()})
        for (const Value& entry : scene)
            expect_condition(entry.dict().dict("if"), "a gathering: " + entry.dict().text("npc"));
    for (const Value& value : QuestDefs::CHATS()) {
        List chat = value.list();
        expect_condition(chat.get(0).dict(), "chat " + chat.get(2).text());
        for (int who : {1, 3})
            EXPECT_TRUE(is_npc(chat.get(who).id())) << chat.get(who).text();
    }
}
