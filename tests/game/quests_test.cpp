#include "game/quests/quests.h"

#include "game/core/saves/save_manager.h"
#include "game/defs/quest_defs.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <set>

namespace {

class QuestsTest : public testing::Test {
protected:
    void SetUp() override {
        SaveManager::reset();
        play("berserker");
    }
    void TearDown() override { SaveManager::reset(); }

    void play(const char* cls) {
        SaveManager::get().current = Dict{{"class", cls}, {"level", 1}, {"progress", Dict{{"0", Dict{}}}}};
    }
    static void kill(Id boss) { SaveManager::get().progress().open_list("boss_kills").add(boss); }
    // Records that everything the quest asks for is done, as the world would.
    static void fulfil(Id quest) {
        for (const Value& need : Quests::def(quest).list("need")) {
            Id kind = need.list().get(0).id(), what = need.list().get(1).id();
            if (kind == "boss")
                kill(what);
            else if (kind == "flag")
                Quests::set_flag(what);
            else
                Quests::add_item(what, need.list().get(2).whole(1));
        }
    }
    static void finish_story_until(int stage) {
        for (int i = 0; i < stage; i++)
            Quests::set_state(QuestDefs::ORDER()[size_t(i)], "done");
    }
};

}  // namespace

// Plays the whole main story. At each step the right person offers the quest and the right person
// accepts it, and somebody has said everything that the player needs to know.
TEST_F(QuestsTest, MainStoryCanBePlayedToItsEnd) {
    for (int stage = 0; stage < 33; stage++) {
        Id quest = Quests::current();
        ASSERT_EQ(quest, QuestDefs::ORDER()[size_t(stage)]);
        Dict record = Quests::def(quest);
        Id giver = record.id("giver"), taker = record.id("turn_in");

        if (giver) {
            EXPECT_EQ(Quests::npc_mark(giver), "!") << quest.text();
            TalkResult offer = Quests::talk(giver);
            ASSERT_EQ(offer.step, "offer") << quest.text();
            ASSERT_EQ(offer.quest, quest);
            Quests::set_state(quest, "active");
        } else {
            EXPECT_TRUE(Quests::auto_accept()) << quest.text();
        }
        EXPECT_FALSE(Quests::objective_met(quest)) << quest.text();
        EXPECT_FALSE(Quests::step_line(quest, "nowhere").empty()) << quest.text();

        fulfil(quest);
        if (taker) {
            EXPECT_EQ(Quests::npc_mark(taker), "?") << quest.text();
            EXPECT_EQ(Quests::talk(taker).step, "ready") << quest.text();
            std::string line = Quests::step_line(quest, Quests::line_target(quest, "nowhere").town);
            EXPECT_NE(line.find(Quests::npc_name(taker)), line.npos) << quest.text() << ": " << line;
        } else {
            EXPECT_EQ(Quests::auto_completable(), std::vector<Id>{quest});
        }
        Quests::set_state(quest, "done");
        EXPECT_EQ(Quests::stage(), stage + 1);
    }
    EXPECT_FALSE(Quests::current());
}

TEST_F(QuestsTest, StoryStageStopsAtTheFirstUnfinishedQuest) {
    finish_story_until(2);
    Quests::set_state("sigil", "done");  // the fourth quest, before the third
    EXPECT_EQ(Quests::stage(), 2);
    EXPECT_EQ(Quests::current(), "notes");

    // Progress in the main story makes side quests available. Once accepted, a side quest stays open.
    EXPECT_TRUE(Quests::side_open("nun"));
    EXPECT_FALSE(Quests::side_open("bell"));
    std::vector<Id> open = Quests::open_quests();
    EXPECT_EQ(std::ranges::count(open, "bell"), 0);
    EXPECT_EQ(std::ranges::count(open, "diary"), 0);
    Quests::set_state("diary", "active");
    open = Quests::open_quests();
    EXPECT_EQ(std::ranges::count(open, "diary"), 1);
}

TEST_F(QuestsTest, AllPartsOfAConditionMustHold) {
    finish_story_until(9);
    Quests::set_flag("bell");
    Quests::set_state("oath", "active");
    Quests::mark_heard("kuber", "the_eye");
    struct {
        Dict condition;
        bool holds;
    } cases[] = {
        {{}, true},
        {{{"stage", 9}}, true},
        {{{"stage", 10}}, false},
        {{{"stage", 9}, {"before", 10}}, true},
        {{{"stage", 9}, {"before", 9}}, false},
        {{{"flag", "bell"}}, true},
        {{{"flag", "bell"}, {"stage", 10}}, false},
        {{{"not_flag", "bell"}}, false},
        {{{"heard", "kuber:the_eye"}}, true},
        {{{"heard", "shell:he_saw"}}, false},
        {{{"q", "oath"}, {"is", "active"}}, true},
        {{{"q", "oath"}, {"is", "met"}}, false},
        {{{"q", "oath"}}, false},
        {{{"q", "nun"}}, true},  // not accepted yet
        {{{"act", 1}}, true},
        {{{"act", 7}}, false},  // `act` is where the hero is, not how far the story has got
        {{{"abyss", 0}}, false},
        {{{"tier_open", 4}}, false},
    };
    for (auto& [condition, holds] : cases)
        EXPECT_EQ(Quests::cond(condition), holds) << condition.begin()->key.text();
    Quests::add_item("oath_sword");
    EXPECT_TRUE(Quests::cond({{"q", "oath"}, {"is", "met"}}));
}

TEST_F(QuestsTest, PeopleSayTheirMostUrgentLinesFirst) {
    finish_story_until(8);  // osha offers the quest "royal_writ"
    for (int i = 0; i < 4; i++)
        Quests::add_letter(i);
    EXPECT_EQ(Quests::npc_mark("osha"), "?");
    TalkResult letter = Quests::talk("osha");
    EXPECT_EQ(letter.step, "letter");
    Quests::deliver_letter(letter.letter);
    Quests::deliver_letter(letter.letter);  // a second delivery changes nothing
    EXPECT_EQ(Quests::letters_sent(), 1);

    EXPECT_EQ(Quests::talk("osha").step, "offer");
    Quests::set_state("royal_writ", "active");
    TalkResult news = Quests::talk("osha");  // stories come before reminders
    EXPECT_EQ(news.step, "news");
    EXPECT_EQ(Quests::npc_mark("osha"), Quests::NEWS_MARK);
    EXPECT_FALSE(Quests::has_quest_talk("osha", false));
    while (Quests::talk("osha").step == "news")
        Quests::mark_heard("osha", Quests::talk("osha").news);
    EXPECT_EQ(Quests::heard_stories("osha").front().text("id"), news.news);
    EXPECT_EQ(Quests::npc_mark("osha"), "");
    TalkResult reminder = Quests::talk("osha");
    EXPECT_EQ(reminder.quest, "royal_writ");
    EXPECT_FALSE(reminder.step);

    for (int i : {0, 1, 3})
        Quests::deliver_letter(i);
    EXPECT_TRUE(Quests::flag("letters_done"));
}

// Nobody asks the hero to look for a person who has already returned.
TEST_F(QuestsTest, PersonWhoHasReturnedIsntSearchedFor) {
    EXPECT_EQ(Quests::talk("mara").step, "offer");
    Quests::set_flag("apprentice");
    TalkResult thanks = Quests::talk("mara");
    EXPECT_EQ(thanks.step, "ready");
    EXPECT_EQ(thanks.quest, "apprentice");
    EXPECT_TRUE(thanks.lines.same(Quests::def("apprentice").list("ready")));

    finish_story_until(1);
    Quests::add_item("ledger");  // Hob doesn't know yet that the hero has found it
    EXPECT_EQ(Quests::talk("hob").step, "offer");
}

TEST_F(QuestsTest, IdleLinesDependOnStoryAndPlace) {
    EXPECT_TRUE(Quests::idle("lia").empty());
    finish_story_until(3);
    EXPECT_TRUE(Quests::idle("lia").same(QuestDefs::IDLE().dict("lia").list("2")));
    EXPECT_TRUE(Quests::barks("gregor").same(QuestDefs::BARKS().list("gregor")[1].list()[1].list()));
    for (Id npc : {"mara", "eileen", "kuber"}) {  // people who can also stand elsewhere talk about that place
        std::set<std::string> said;
        for (int act : {1, 7, 8}) {
            SaveManager::get().current["act"] = act;
            said.insert({Quests::idle(npc)[0].text(), Quests::barks(npc)[0].text()});
        }
        EXPECT_EQ(said.size(), 6) << npc.text();
    }
    finish_story_until(16);
    // Lia and Vera can stand at the gate or in their old town, and say something else in each place.
    for (auto [npc, home] : {std::pair<Id, int>{"lia", 1}, {"vera", 3}}) {
        std::string here[2];
        for (bool gate : {false, true}) {
            SaveManager::get().current["act"] = gate ? 4 : home;
            here[gate] = Quests::idle(npc)[0].text();
        }
        EXPECT_NE(here[false], here[true]) << npc.text();
    }
}

// A person who was freed late stays at home until the hero has been thanked. Only after that do
// others miss the person.
TEST_F(QuestsTest, PeopleAreMissedOnlyAfterTheyHaveLeft) {
    finish_story_until(16);
    for (auto [quest, freed, who] : {std::tuple<Id, Id, Id>{"apprentice", "apprentice", "mara"},
                                     {"ice_child", "biao", "lin"},
                                     {"stubborn_dog", "dog", "cole"}}) {
        Quests::set_flag(freed);
        List before = Quests::barks(who);
        Quests::set_state(quest, "done");
        EXPECT_FALSE(Quests::barks(who).same(before)) << who.text();
    }
}

TEST_F(QuestsTest, PartsAreDeliveredToTheirBuilder) {
    Quests::add_part("last_bell", 0);
    Quests::add_part("bellows", 2);
    EXPECT_EQ(Quests::part_for("vera"), (std::pair<Id, int>{"bellows", 2}));
    Quests::deliver_part("bellows", 2);
    EXPECT_EQ(Quests::part_for("vera"), (std::pair<Id, int>{"last_bell", 0}));
    EXPECT_EQ(Quests::item_count("bellows_part"), 1);
    for (int i : {0, 1, 3}) {
        EXPECT_FALSE(Quests::flag("bellows_done"));
        Quests::add_part("bellows", i);
        Quests::deliver_part("bellows", i);
    }
    EXPECT_TRUE(Quests::flag("bellows_done"));
}

TEST_F(QuestsTest, PermanentRewardsAddUp) {
    for (const char* quest : {"sigil", "nun", "bell", "last_cargo"})
        Quests::set_state(quest, "done");
    Quests::relics().add(0);
    Quests::relics().add(1);
    Quests::relics().add(7);  // an unknown relic
    SaveManager::get().current.set("tier_clears", List{1, 2});
    Dict mods = Quests::perm_mods();
    EXPECT_EQ(mods.num("res_all"), 10 + 5 + 2 * 5);
    EXPECT_EQ(mods.num("life_max"), 20 + 15 + 20);
    EXPECT_EQ(mods.num("phys_pct"), 10);
    EXPECT_EQ(Quests::chain_piece_for("cloister"), -1);
    EXPECT_EQ(Quests::chain_piece_for("slag_sea"), 2);

    for (auto [act, percent] : {std::pair{1, 0}, {2, 10}, {4, 10}, {5, 0}}) {
        SaveManager::get().current.set("act", act);
        EXPECT_EQ(Quests::discount(), percent) << act;
    }

    play("ranger");
    EXPECT_EQ(Quests::chain_piece_for("slag_sea"), -1);
    EXPECT_EQ(Quests::def("relic").text("title"), QuestDefs::QUESTS().dict("relic").text("title"));
}

TEST_F(QuestsTest, TrackerShowsTheMainGoalAndTwoSideQuests) {
    finish_story_until(2);
    EXPECT_EQ(Quests::tracker("town").front(), "当前目标：和艾琳谈谈");
    EXPECT_EQ(Quests::tracker_entries("town").front().target, (TrackerTarget{.npc = "eileen", .town = "town"}));

    for (const char* quest : {"apprentice", "ledger", "bats"})
        Quests::set_state(quest, "active");
    Quests::set_clear_left(3);
    std::vector<std::string> lines = Quests::tracker("bat_pit_2");
    Quests::set_clear_left(-1);
    ASSERT_EQ(lines.size(), 3u);  // the quest of this land comes first, and there is no room for the ledger
    EXPECT_EQ(lines[1], "· 半只羊的奶：清掉坑底那窝蝙蝠（还剩 3 只）");
    EXPECT_TRUE(lines[2].starts_with("· 笼子漏水："));

    // The steps of a quest lead from map to map.
    finish_story_until(7);
    Quests::set_state("open_sluices", "active");
    EXPECT_EQ(Quests::line_target("open_sluices", "old_sluice").region, "old_sluice");
    Quests::set_flag("sluice_1");
    Quests::add_item("sluice");
    EXPECT_EQ(Quests::step_line("open_sluices", "canal_ward"), "打开三道水闸（1/3）");
    EXPECT_TRUE(Quests::step_line("open_sluices", "old_sluice").starts_with("前往"));

    // A waiting boat comes before everything else.
    SaveManager::get().progress().open_list("waypoints").add("duanqiao");
    finish_story_until(10);
    EXPECT_EQ(Quests::sail_target(), "xuantie");
    EXPECT_EQ(Quests::tracker_entries("town").front().target, (TrackerTarget{.npc = "rowan", .town = "duanqiao"}));

    // The late acts require a hero of level 45.
    SaveManager::get().progress().open_list("waypoints").add("xuantie");
    SaveManager::get().progress().open_list("waypoints").add("wangmen");
    finish_story_until(19);
    Dict& hero = SaveManager::get().current;
    EXPECT_EQ(Quests::tracker("wangmen").front(), "第五幕：到 45 级开放");
    hero["tier_open"] = 1;
    EXPECT_EQ(Quests::tracker("wangmen").front(), "第五幕：到 45 级开放 · 先在传送点选噩梦练级");
    hero["tier"] = 1;
    EXPECT_EQ(Quests::tracker("wangmen").front(), "第五幕：到 45 级开放") << "he has arrived there";
    hero["tier_open"] = hero["tier"] = 0;
    finish_story_until(33);
    EXPECT_EQ(Quests::tracker("hearth").front(), "第六幕完成");
    SaveManager::get().current["level"] = 45;  // only a waypoint leads to the last two towns
    for (const char* line : {"· 第七幕：从传送点去「长夜酒馆」", "· 第八幕：从传送点去「镜湖渡口」"}) {
        TrackerEntry next = Quests::tracker_entries("hearth")[1];
        EXPECT_EQ(next.text, line);
        SaveManager::get().progress().open_list("waypoints").add(next.target.region);
    }
    EXPECT_TRUE(Quests::tracker("hearth")[1].starts_with("· 笼子漏水："));
}

TEST_F(QuestsTest, SadNewsIsntCalledGoodNews) {
    // Bella gets her dead husband's ring, and Dasha's brother has turned to snow: neither is good news.
    for (auto [quest, town, line] : {std::tuple{"notes", "town", "把好消息告诉艾琳"},
                                     {"tusk", "town", "把戒指交给贝拉"},
                                     {"ice_people", "hearth", "告诉达莎，冰都化开了"}}) {
        Quests::set_state(quest, "active");
        fulfil(quest);
        EXPECT_EQ(Quests::step_line(quest, town), line);
    }
}

TEST_F(QuestsTest, CollectionsNameTheNextPieceOrItsRecipient) {
    Quests::set_state("letters", "active");
    Quests::add_letter(1);
    EXPECT_EQ(Quests::line_target("letters", "town").npc, "sal");
    EXPECT_EQ(Quests::step_line("letters", "duanqiao"), "把信交给萨尔");
    Quests::deliver_letter(1);
    EXPECT_EQ(Quests::line_target("letters", "town").region, "mud_flats");
    EXPECT_TRUE(Quests::step_line("letters", "town").starts_with("1/4 · 下一封："));

    Quests::set_state("diary", "active");
    Quests::add_page(0);
    EXPECT_TRUE(Quests::step_line("diary", "town").starts_with("1/4 · 下一页："));
}

TEST_F(QuestsTest, NoProgressIsStoredWithoutAHero) {
    SaveManager::get().current = Dict();
    Quests::set_state("tusk", "done");
    Quests::set_flag("bell");
    Quests::add_item("ring");
    Quests::mark_heard("bella", "intro");
    EXPECT_TRUE(SaveManager::get().current.empty());
    EXPECT_EQ(Quests::current(), "tusk");
    EXPECT_EQ(Quests::item_count("ring"), 0);
    EXPECT_EQ(Quests::npc_mark("lia"), "");
    EXPECT_FALSE(Quests::talk("bella").step);
    EXPECT_FALSE(Quests::talk("bella").lines.empty());
    EXPECT_TRUE(Quests::tracker("town").empty());
    EXPECT_TRUE(Quests::perm_mods().empty());
    EXPECT_TRUE(Quests::cond({}));
    EXPECT_FALSE(Quests::cond({{"before", 100}}));
}

// Records that were edited by hand or written by an old version.
TEST_F(QuestsTest, OddItemCountsAreReadAsNumbers) {
    Dict items = SaveManager::get().progress().open_dict("quests").open_dict("items");
    items.set("notes", true);
    items.set("letters", List{1.0});
    EXPECT_EQ(Quests::item_count("notes"), 1);
    EXPECT_EQ(Quests::items()["notes"].kind(), Value::NUMBER);
    EXPECT_TRUE(Quests::has_letter(1));
    EXPECT_EQ(Quests::state("no_such_quest"), "");
    EXPECT_FALSE(Quests::objective_met("no_such_quest"));
}
