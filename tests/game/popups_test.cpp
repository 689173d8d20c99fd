#include "tests/screen_test.h"

#include "engine/app/driver.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/tiers.h"
#include "game/quests/quests.h"
#include "game/ui/back_key.h"
#include "game/ui/drag_strip.h"
#include "game/ui/screens/credits_screen.h"
#include "game/ui/screens/death_screen.h"
#include "game/ui/screens/dialog_box.h"
#include "game/ui/screens/settings_screen.h"
#include "game/ui/screens/waypoint_list.h"

namespace {

// Tests what covers the game: dialogues and the list of waypoints.
class PopupsTest : public ScreenTest {
protected:
    void SetUp() override {
        ScreenTest::SetUp();
        saves().profile = Dict{{"last_char", ""}};
        saves().current = saves().make_character("甲", "berserker");
    }

    // `times` taps reach the game within one frame.
    static void tap(Vec2 at, int times = 1) {
        for (int i = 0; i < times; i++)
            for (InputEvent::Kind kind : {InputEvent::TOUCH_DOWN, InputEvent::TOUCH_UP})
                touch(kind, at);
        step();
    }
    static void tap(const std::string& text, int times = 1) {
        Driver::ShownText shown;
        ASSERT_TRUE(Driver::find(text, shown)) << text;
        tap(shown.place.center(), times);
    }
    DialogBox* talk(const List& lines, std::vector<DialogBox::Option> menu) {
        auto* box = new DialogBox;
        box->speaker = "莉娅";
        box->lines = lines;
        if (!menu.empty())
            box->menu = [menu] { return menu; };
        box->history = [lines] { return std::vector<List>{lines, {"一二三四五六七八九十一二三四五六七八"}}; };
        return box;
    }
};

constexpr Vec2 ASIDE{300, 100};

TEST_F(PopupsTest, DialogueThatWasReadOpensAtItsLastPage) {
    const List LINES = {"一二三四五六七八九十一二三四五六七八九", "第二句"};
    int said = 0;
    int chosen = 0;
    DialogBox* box = talk(LINES, {{"交谈 !", [&] { chosen++; }, DialogBox::STAYS}});
    box->lines_shown.connect(box, [&] { said++; });
    layer->add_child(box);
    step();
    Clock::advance(0.5);  // a slow phone needs that long for the frame
    tap(ASIDE);
    EXPECT_TRUE(Driver::sees("1/2")) << "that tap opened the dialogue and doesn't turn its page";
    look();
    tap(ASIDE);
    EXPECT_EQ(said, 0);
    tap(ASIDE);
    EXPECT_EQ(said, 1);
    EXPECT_FALSE(Driver::sees("跳过"));
    tap(ASIDE);
    EXPECT_EQ(said, 1) << "the menu waits for an answer";
    tap("交谈 !");
    EXPECT_EQ(chosen, 1);
    tap("往事");
    EXPECT_TRUE(Driver::sees("1　一二三四五六七八九十一二三四五六七八…"));
    EXPECT_FALSE(Driver::sees("2　一二三四五六七八九十一二三四五六七八…"));
    tap("1　");
    EXPECT_TRUE(Driver::sees("1/2")) << "a story that is repeated starts at the first page";
    box->free_now();

    box = open(talk(LINES, {}));
    EXPECT_TRUE(Driver::sees("第二句"));
    int left = 0;
    box->finished.connect(box, [&] {
        left++;
        box->queue_free();
    });
    tap("离开", 2);
    EXPECT_EQ(left, 1) << "a double tap only leaves once";

    Settings::values["skip_read"] = 1;
    open(talk(LINES, {}));
    EXPECT_TRUE(Driver::sees("1/2"));
}

TEST_F(PopupsTest, CreditsEndAfterTheirLastLine) {
    auto* credits = new CreditsScreen;
    credits->lines = {"永夜魔君", "", "感谢游玩"};  // they scroll 360 px and their own height
    int ended = 0;
    credits->finished.connect(credits, [&] { ended++; });
    layer->add_child(credits);
    tree().frame(1.0 / 60);  // before the credits have a layout
    Layout::update();
    step(38);
    EXPECT_EQ(ended, 0);
    EXPECT_TRUE(Driver::sees("感谢游玩"));
    step(10);
    EXPECT_EQ(ended, 1);
}

// One press closes one thing: first the question above the menu, then the menu. The death screen
// can't be closed this way.
TEST_F(PopupsTest, BackKeyClosesTheTopmostWindow) {
    auto* menu = open(new SettingsScreen);
    int closed = 0;
    menu->closed.connect(menu, [&] { closed++; });
    UiKit::confirm(menu, "真的？", nullptr);
    step();
    BackKey::press();
    EXPECT_TRUE(Driver::sees("真的？")) << "the question appeared too recently to be closed";
    look();
    EXPECT_TRUE(BackKey::press());
    step();
    EXPECT_FALSE(Driver::sees("真的？"));
    EXPECT_EQ(closed, 0);
    BackKey::press();
    EXPECT_EQ(closed, 1);
    menu->free_now();
    EXPECT_FALSE(BackKey::press());
    open(new DeathScreen);
    BackKey::press();
    step();
    EXPECT_TRUE(Driver::sees("你倒下了"));
}

TEST_F(PopupsTest, HintsResetWithoutAHeroStayReset) {
    saves().reload();  // no hero is being played
    saves().profile["seen_tips"] = List{"loot"};
    saves().save_profile();
    ASSERT_TRUE(saves().flush());
    open(new SettingsScreen);
    std::string error;
    for (const char* text : {"游戏", "重置所有提示", "重置"})
        EXPECT_TRUE(Driver::tap(text, error)) << error;  // the tap may have to scroll there first
    saves().flush();
    saves().reload();
    EXPECT_TRUE(saves().profile.list("seen_tips").empty());
}

TEST_F(PopupsTest, MouseWheelScrollsAHorizontalStrip) {
    auto* strip = open(new DragStrip(100));
    strip->set_size({120, 20});
    for (int i = 0; i < 12; i++)
        strip->add(UiKit::button("第" + std::to_string(i) + "幕"));
    step();
    auto first = [strip] { return strip->buttons[0]->screen_rect().position.x; };
    double before = first();
    auto turn = [](Vec2 by) {
        InputEvent event;
        event.kind = InputEvent::WHEEL;
        event.position = {60, 10};
        event.relative = by;
        Layout::handle_pointer(event);
        step();
    };
    turn({2, 0});
    EXPECT_LT(first(), before);
    turn({-2, 0});
    EXPECT_EQ(first(), before);
    turn({0, -2});  // turned towards the player: scrolls down
    EXPECT_LT(first(), before);
}

// Another page starts at its top, even while the list is still scrolling from a fling.
TEST_F(PopupsTest, NewPageStartsAtItsTop) {
    saves().progress()["waypoints"] = List{"town", "duanqiao"};
    struct Row {
        Control* screen;
        std::string page, first;
    };
    for (const Row& row :
         {Row{new SettingsScreen, "拾取与过滤", "自动拾取装备"}, Row{new WaypointList, "第二幕", "● 断桥渡"}}) {
        open(row.screen);
        Vec2 at{250, 280};
        touch(InputEvent::TOUCH_DOWN, at);
        for (int i = 0; i < 5; i++) {
            touch(InputEvent::TOUCH_MOVE, at -= Vec2(0, 30));
            step();
        }
        touch(InputEvent::TOUCH_UP, at);
        step(0.1);
        tap(row.page);
        step(2);
        Driver::ShownText shown;
        ASSERT_TRUE(Driver::find(row.first, shown)) << row.first;
        EXPECT_GT(shown.place.size.y, 0) << row.first << " isn't visible";
        row.screen->free_now();
    }
}

TEST_F(PopupsTest, QuestSuggestsTheNearestWaypoint) {
    saves().progress()["waypoints"] = List{"town", "wilds"};
    struct Row {
        Id to, from;
        std::string remark;
    };
    // clang-format off
    const Row ROWS[] = {
        {"wilds",      "wilds", ""},
        {"bone_hills", "wilds", "从这里往前走 2 张图"},
        {"palace",     "",      "第二幕还没开放"},
        {"pier_docks", "",      "第五幕还没开放：打完剧情、到 45 级开放"},
    };
    // clang-format on
    for (const Row& row : ROWS)
        EXPECT_EQ(WaypointList::quest_pick(row.to), std::make_pair(row.from, row.remark)) << row.to.text();
}

TEST_F(PopupsTest, WaypointListScrollsToTheMapOfAQuest) {
    saves().progress()["waypoints"] = List{"town", "cloister"};
    auto* list = new WaypointList;
    list->focus = "cloister";
    open(list);
    Driver::ShownText shown;
    ASSERT_TRUE(Driver::find("　任务", shown));
    EXPECT_GT(shown.place.size.y, 0);
}

// The abyss begins with act 4, and later acts have no nightmares. So each act has its own
// difficulty, which returns when the player selects the act again.
TEST_F(PopupsTest, EachActRemembersItsDifficulty) {
    saves().current["level"] = 50;
    saves().current["tier_open"] = 17;
    saves().current["tier"] = 2;
    saves().progress()["waypoints"] = List{"town", "wilds", "duanqiao", "xuantie", "wangmen"};
    Quests::set_state("walk_in", "done");
    auto* list = new WaypointList;
    list->current_region = "town";
    std::pair<Id, int> went;
    list->travel.connect(list, [&](Id region, int tier) { went = {region, tier}; });
    open(list);
    struct Row {
        std::string press;
        Id region;
        int tier;
    };
    // clang-format off
    const Row ROWS[] = {
        {"血色荒野", "wilds",   2},
        {"深渊",     "wangmen", 17},
        {"-10",      "wangmen", 7},
        {"第一幕",   "town",    3},
        {"第五幕",   "reef_beach", 4},
        {"第一幕",   "town",    3},
        {"剧情",     "town",    0},
    };
    // clang-format on
    for (const Row& row : ROWS) {
        tap(row.press);
        step();
        went = {};
        tap("传送");
        EXPECT_EQ(went, std::make_pair(row.region, row.tier)) << row.press;
    }
}

TEST_F(PopupsTest, DeepestLayerIsShownAsCompleted) {
    saves().current["tier_open"] = saves().current["tier"] = Tiers::ABYSS + Tiers::ABYSS_MAX;
    saves().current["abyss_best"] = Tiers::ABYSS_MAX;
    saves().progress()["waypoints"] = List{"town", "wangmen"};
    Quests::set_state("walk_in", "done");
    auto* list = new WaypointList;
    list->current_region = "wangmen";
    open(list);
    EXPECT_TRUE(Driver::sees("伤害 ×1000万亿 · 抗性 -60 · 已经打通了最深的第 999 层"));
}

TEST_F(PopupsTest, BossListNamesTheMapToClearFirst) {
    for (bool reached : {false, true}) {
        saves().progress()["waypoints"] = reached ? List{"town", "sanctum"} : List{"town"};
        auto* list = new WaypointList;
        list->current_region = "town";
        open(list);
        tap("Boss 在哪");
        EXPECT_TRUE(Driver::sees("「獠牙的巢」（先打完「血色荒野」）"));
        EXPECT_EQ(Driver::sees("「圣堂」（先打完"), !reached);
        list->free_now();
    }
}

TEST_F(PopupsTest, ShipWaypointShowsHowStrongTheCrewIs) {
    saves().current["level"] = 50;
    saves().current["tier_open"] = saves().current["tier"] = Tiers::ABYSS + 3;
    Quests::set_state("walk_in", "done");
    auto* list = new WaypointList;
    list->current_region = "mirror_lake";
    open(list);
    EXPECT_TRUE(Driver::sees("第八幕最低按深渊第 40 层算 · 怪物 70 级"));
    EXPECT_FALSE(Driver::sees("开下一层"))
        << "the ship doesn't open the next layer to a hero who hasn't been that deep";
}

}  // namespace
