#include "tests/screen_test.h"

#include "engine/app/driver.h"
#include "engine/controls/slider.h"
#include "engine/files/files.h"
#include "engine/files/settings_file.h"
#include "game/core/settings.h"
#include "game/core/tuning.h"
#include "game/items/items.h"
#include "game/ui/hud/button_layout.h"
#include "game/ui/hud/virtual_joystick.h"
#include "game/ui/item_detail.h"
#include "game/ui/item_slot.h"
#include "game/ui/number_pad.h"
#include "game/ui/screens/ui_screen.h"

namespace {

class Interface : public ScreenTest {
protected:
    std::string before = files::user_folder();

    void SetUp() override {
        files::set_user_folder(before + "/interface");
        ScreenTest::SetUp();
    }
    void TearDown() override {
        ScreenTest::TearDown();
        files::remove_folder(files::user_folder());
        files::set_user_folder(before);
    }

    void drag(Vec2 from, Vec2 by, int steps, double rest = 0) {
        touch(InputEvent::TOUCH_DOWN, from);
        for (int i = 1; i <= steps; i++) {
            step();
            touch(InputEvent::TOUCH_MOVE, from + by * (double(i) / steps));
        }
        step(rest);
        touch(InputEvent::TOUCH_UP, from + by);
    }
    void tap(Vec2 at) { drag(at, {}, 1); }
};

TEST_F(Interface, ListScrollsWithTheFingerAndTapsPressButtons) {
    auto list = UiScreen::scroll_list(0);
    layer->add_child(list.scroll);
    list.scroll->set_size({200, 200});
    int pressed = 0;
    for (int i = 0; i < 40; i++) {
        Button* button = list.column->add_child(UiKit::button("第" + std::to_string(i) + "行"));
        button->pressed.connect(button, [&] { pressed++; });
    }
    step();
    drag({100, 112}, {0, -5}, 3);
    EXPECT_EQ(pressed, 1) << "a movement of 5 px still counts as a tap";
    EXPECT_EQ(list.scroll->offset_v(), 0);
    drag({100, 150}, {0, -60}, 6, 0.2);
    EXPECT_EQ(pressed, 1);
    EXPECT_EQ(list.scroll->offset_v(), 60);
    step(0.5);
    EXPECT_EQ(list.scroll->offset_v(), 60) << "held still before letting go: no fling";
    drag({100, 150}, {0, -60}, 3);
    step(0.5);
    EXPECT_GT(list.scroll->offset_v(), 160) << "a fling continues";
    drag({100, 150}, {0, -60}, 3);
    step(0.1);
    drag({100, 112}, {}, 1);
    double stopped = list.scroll->offset_v();
    step(0.5);
    EXPECT_EQ(list.scroll->offset_v(), stopped);
    EXPECT_EQ(pressed, 1) << "a touch that stops the list doesn't press a button";
    drag({100, 20}, {0, 170}, 2);
    step(3);
    drag({100, 20}, {0, 170}, 2);
    step(3);
    EXPECT_EQ(list.scroll->offset_v(), 0) << "scrolling stops at the end of the list";
    UiScreen::clear(list.column);
    list.column->add_child(UiKit::inset({200, 500}));
    step();
    drag({100, 150}, {0, -60}, 6, 0.2);
    EXPECT_EQ(list.scroll->offset_v(), 60) << "dragging a panel scrolls as well";
    UiScreen::clear(list.column);
    for (int i = 0; i < 40; i++) {
        auto* slot = list.column->add_child(new ItemSlot(40));
        slot->pressed.connect(slot, [&] { pressed++; });
    }
    step();
    drag({100, 150}, {0, -60}, 3);
    step(0.1);
    drag({100, 112}, {}, 1);
    EXPECT_EQ(pressed, 1) << "cells that move past aren't pressed either";
}

// The player scrolls with several short strokes in a row, without waiting between them.
TEST_F(Interface, ListScrollsWithEveryStroke) {
    auto list = UiScreen::scroll_list(0);
    layer->add_child(list.scroll);
    list.scroll->set_size({200, 200});
    for (int i = 0; i < 40; i++)
        list.column->add_child(new ItemSlot(40));
    step(0.3);
    for (int strokes = 1; strokes <= 3; strokes++) {
        drag({100, 150}, {0, -20}, 3, 0.1);
        EXPECT_EQ(list.scroll->offset_v(), 20 * strokes);
    }
}

// A touch screen reports 120 moves a second, a mouse even more, but a slow phone draws only 15
// frames. So several moves arrive per frame.
TEST_F(Interface, FlingDistanceDoesntDependOnTheFrameRate) {
    auto list = UiScreen::scroll_list(0);
    layer->add_child(list.scroll);
    list.scroll->set_size({200, 200});
    list.column->add_child(UiKit::inset({200, 3000}));
    step(0.3);
    for (int pictures : {12, 3})
        for (int moves : {1, 2, 8}) {
            list.scroll->set_offset({});
            touch(InputEvent::TOUCH_DOWN, {100, 150});
            for (int i = 1; i <= pictures * moves; i++) {
                if (i % moves == 1 || moves == 1)
                    step(0.2 / pictures);
                touch(InputEvent::TOUCH_MOVE, {100, 150 - 60.f * i / (pictures * moves)});
            }
            touch(InputEvent::TOUCH_UP, {100, 90});
            EXPECT_EQ(list.scroll->offset_v(), 60);
            step(3);
            EXPECT_NEAR(list.scroll->offset_v(), 60 + 75, 25) << moves << " moves in each of " << pictures << " frames";
        }
}

// Many players rest one thumb on the edge of the screen and press with the other.
TEST_F(Interface, RestingThumbDoesntBlockTheNextFinger) {
    auto list = UiScreen::scroll_list(0);
    layer->add_child(list.scroll);
    list.scroll->set_size({200, 200});
    auto* button = layer->add_child(UiKit::button("继续"));
    button->set_position({300, 100});
    int pressed = 0;
    button->pressed.connect(button, [&] { pressed++; });
    step(0.3);
    auto finger = [](InputEvent::Kind kind, Vec2 at, int which) {
        InputEvent event{.kind = kind, .finger = which, .position = at};
        Layout::handle_pointer(event);
    };
    finger(InputEvent::TOUCH_DOWN, {100, 150}, 0);
    for (int times : {0, 1}) {  // the first touch may be a slip
        finger(InputEvent::TOUCH_DOWN, button->screen_rect().center(), 1);
        finger(InputEvent::TOUCH_UP, button->screen_rect().center(), 1);
        EXPECT_EQ(pressed, times);
        step(0.3);
    }
}

// The options are in a list that is longer than the screen, so a stroke may begin on a slider.
TEST_F(Interface, ScrollingOverASliderDoesntChangeIt) {
    auto list = UiScreen::scroll_list(0);
    layer->add_child(list.scroll);
    list.scroll->set_size({200, 200});
    std::vector<Slider*> sliders;
    for (int i = 0; i < 20; i++) {
        sliders.push_back(list.column->add_child(new Slider));
        sliders.back()->min_size = {200, 40};
    }
    step();
    drag({150, 140}, {3, -60}, 6, 0.2);
    EXPECT_EQ(list.scroll->offset_v(), 60);
    for (Slider* slider : sliders)
        EXPECT_EQ(slider->value(), 0);
    drag({50, 140}, {50, -30}, 6, 0.2);
    EXPECT_EQ(list.scroll->offset_v(), 60);
    EXPECT_NEAR(sliders[5]->value(), 50, 2);
}

TEST_F(Interface, ItemCellTellsATapFromALongPress) {
    struct Case {
        double seconds;
        Vec2 by;
        int taps, holds;
    };
    for (const Case& c : {Case{0.3, {5, 0}, 1, 0}, Case{0.7, {}, 0, 1}, Case{0.1, {7, 0}, 0, 0}}) {
        auto* slot = layer->add_child(new ItemSlot(40));
        int taps = 0, holds = 0;
        slot->pressed.connect(slot, [&] { taps++; });
        slot->long_pressed.connect(slot, [&] { holds++; });
        look();
        drag({20, 20}, c.by, 2, c.seconds);
        EXPECT_EQ(taps, c.taps) << c.seconds;
        EXPECT_EQ(holds, c.holds) << c.seconds;
        slot->free_now();
    }
}

TEST_F(Interface, NumberPadKeepsToItsLimits) {
    struct Case {
        int now, low, high;
        std::vector<std::string> keys;
        std::string typed;
        int value;
    };
    for (const Case& c : std::vector<Case>{
             {35, 0, 120, {}, "35", 35},
             {35, 0, 120, {"7", "1"}, "71", 71},
             {35, 0, 120, {"9", "9", "9"}, "120", 120},
             {35, 3, 120, {"清空"}, "", 3},
             {35, 5, 120, {"2"}, "2", 5},
             {35, 0, 120, {"退格", "8"}, "38", 38},
             {0, 7, 2, {"最大"}, "7", 7},
         }) {
        int chosen = -1;
        NumberPad* pad = NumberPad::open(layer, "层数", "", c.now, c.low, c.high, [&](int n) { chosen = n; });
        look();
        for (const std::string& key : c.keys) {
            Driver::ShownText shown;
            ASSERT_TRUE(Driver::find(key, shown)) << key;
            tap(shown.place.center());
        }
        EXPECT_EQ(pad->typed(), c.typed);
        pad->ok();
        EXPECT_EQ(chosen, c.value);
        step();
    }
    EXPECT_EQ(layer->child_count(), 0);
}

TEST_F(Interface, SettingsFileIsReadSafelyAndKeepsUnknownValues) {
    files::write("settings.cfg", "[other]\nkept=1\n\n[settings]\nshake=1.9\nmaster_volume=x\nmusic_volume=9e99 "
                                 "x\nbutton_scale=0\nvoice=\"night\"\n\n[button_layout]\ndodge=[1, 60, 60]\nattack=[0, "
                                 "10, 104]\npotion=[1, 5, 5]\ntalk=[1, 2]\n");
    Settings::load_all();
    EXPECT_EQ(Settings::value("shake"), 1);
    EXPECT_EQ(Settings::value("master_volume"), 0);
    EXPECT_EQ(Settings::value("music_volume"), 100);
    EXPECT_EQ(Settings::value("brightness"), 76);
    EXPECT_EQ(Tuning::f("shake_mult"), 0.5);
    EXPECT_EQ(Tuning::f("button_scale"), 0.8) << "no option leaves its range";
    Settings::set_value("button_scale", 100);
    Vec2 screen{640, 360};
    EXPECT_EQ(ButtonLayout::center("attack", screen), Vec2(42, 256)) << "moved back onto the screen";
    EXPECT_EQ(ButtonLayout::center("potion", screen), Vec2(605, 153));

    Settings::set_value("left_hand", 0);
    EXPECT_EQ(ButtonLayout::mirror_words("推左下的摇杆，点右下的攻击"), "推右下的摇杆，点左下的攻击");
    ButtonLayout::save({{"stick", {400, 200}},
                        {"attack", ButtonLayout::mirror(ButtonLayout::default_center("attack", screen), screen)}},
                       screen);
    Settings::set_value("fps", 0);
    ButtonLayout::drop_cache();
    Settings::reset();
    Settings::load_all();
    EXPECT_EQ(Settings::value("fps"), 0);
    EXPECT_EQ(ButtonLayout::center("stick", screen), Vec2(400, 200));
    EXPECT_EQ(ButtonLayout::center("attack", screen).x, 136);
    std::string content = files::read_or("settings.cfg");
    for (const char* of_later_versions : {"kept=1", "voice=\"night\"", "dodge=[1, 60, 60]"})
        EXPECT_NE(content.find(of_later_versions), content.npos) << content;
    EXPECT_EQ(content.find("attack"), content.npos) << "default values aren't stored";
    ButtonLayout::reset();
    EXPECT_FALSE(ButtonLayout::is_custom());

    // An unreadable settings file is renamed, not overwritten.
    files::write("settings.cfg", std::string("\x01\x02 rubbish", 10));
    Settings::reset();
    Settings::load_all();
    EXPECT_TRUE(files::exists("settings.cfg.broken"));
    EXPECT_EQ(Settings::value("fps"), 1);
}

// After the player has moved a button, a change of the button size must not make buttons overlap.
TEST_F(Interface, ButtonsOfAnySizeDontOverlap) {
    Vec2 screen{640, 360};
    Vec2 moved = ButtonLayout::default_center("attack", screen) + Vec2(-15, 6);
    ButtonLayout::save({{"attack", moved}}, screen);
    SettingsFile file;  // the old file format
    file.load(Settings::CFG);
    file.erase("button_layout", "scale");
    file.save(Settings::CFG);
    ButtonLayout::drop_cache();
    EXPECT_EQ(ButtonLayout::center("attack", screen), moved);
    for (int size : {80, 110, 100}) {
        Settings::set_value("button_scale", size);
        if (size == 110)
            ButtonLayout::drop_cache();  // as at the next start
        for (Id other : ButtonLayout::MOVABLE)
            if (other != "attack"_id)
                EXPECT_GE(ButtonLayout::center("attack", screen).distance_to(ButtonLayout::center(other, screen)),
                          ButtonLayout::radius("attack") + ButtonLayout::radius(other))
                    << other.text() << " at " << size;
    }
    EXPECT_EQ(ButtonLayout::center("attack", screen), moved);

    // Buttons right below the map, or at the other edge of the screen, don't overlap the menu either.
    Settings::set_value("button_scale", 80);
    ButtonLayout::save({{"skill_1", {608, 130}}, {"talk", {60, 80}}}, screen);
    EXPECT_EQ(ButtonLayout::center("skill_1", screen), Vec2(608, 130));
    EXPECT_EQ(ButtonLayout::center("talk", screen), Vec2(60, 80));
    Settings::set_value("button_scale", 110);
    EXPECT_EQ(ButtonLayout::center("skill_1", screen), ButtonLayout::default_center("skill_1", screen));
    Settings::set_value("button_scale", 80);
    Settings::set_value("left_hand", 0);
    EXPECT_EQ(ButtonLayout::center("skill_1", screen), Vec2(32, 130));
    EXPECT_EQ(ButtonLayout::center("talk", screen),
              ButtonLayout::mirror(ButtonLayout::default_center("talk", screen), screen));
    ButtonLayout::reset();
}

TEST_F(Interface, AutomaticPickupFollowsTheSettings) {
    struct Case {
        int rule, set, quality_from, level_rule, quality, ilvl;
        bool wanted;
    };
    for (const Case& c : {Case{1, 1, 0, 0, 4, 1, false}, Case{1, 1, 3, 3, 0, 1, true}, Case{0, 0, 3, 3, 2, 99, false},
                          Case{0, 0, 3, 3, 3, 1, true}, Case{0, 0, 0, 1, 0, 20, true}, Case{0, 0, 0, 1, 0, 19, false},
                          Case{0, 0, 0, 3, 2, 29, false}}) {
        Settings::values = Dict{{"pickup_rule", c.rule},
                                {"pickup_set", c.set},
                                {"pickup_quality", c.quality_from},
                                {"pickup_level", c.level_rule}};
        Item item;
        item.q = c.quality;
        item.ilvl = c.ilvl;
        EXPECT_EQ(Settings::pickup_wants(item, 30), c.wanted) << c.quality << " of level " << c.ilvl;
    }
}

void texts_below(Node* node, std::vector<std::string>& texts) {
    if (auto* label = dynamic_cast<Label*>(node))
        texts.push_back(label->text());
    if (auto* rich = dynamic_cast<RichText*>(node))
        texts.push_back(rich->plain_text());
    for (Node* child : node->children())
        texts_below(child, texts);
}

TEST_F(Interface, ItemComparisonShowsGainsAndLosses) {
    auto made = [](const char* name, std::vector<StatMod> mods, std::vector<std::string> effects) {
        auto item = std::make_shared<Item>();
        item->name = name;
        item->mods = mods;
        for (const StatMod& mod : mods)
            item->affixes.push_back(Items::stat_text(mod.stat, mod.value));
        item->affixes.insert(item->affixes.end(), effects.begin(), effects.end());
        return item;
    };
    auto worn = made("旧剑", {{"life_max", 10}, {"crit_chance", 5}, {"armor_flat", 7}}, {"打得更疼"});
    auto fresh = made("新剑", {{"life_max", 6}, {"life_max", 6}, {"crit_chance", 5.01}, {"block", 3}}, {"会发光"});
    auto* detail = layer->add_child(new ItemDetail);
    CompareEntry entry{.items = {worn}, .head = "life"};
    entry.delta = {{"life", 2}, {"cost", -4.6}, {"dps", -3}};
    detail->show_item(fresh, {entry});
    std::vector<std::string> texts;
    texts_below(detail, texts);
    // The text that follows the nth occurrence of this text.
    auto after = [&](const std::string& text, int nth = 0) -> std::string {
        for (size_t i = 0; i + 1 < texts.size(); i++)
            if (texts[i] == text && nth-- == 0)
                return texts[i + 1];
        return "missing: " + text;
    };
    std::string life = Items::stat_text("life_max", 6), crit = Items::stat_text("crit_chance", 5.01);
    EXPECT_EQ(after("换上以后  比 旧剑"), "↑ 生命 +2");
    EXPECT_EQ(after("↑ 生命 +2"), "↑ 技能消耗 -5%") << "a lower cost is an improvement";
    EXPECT_EQ(after("↑ 技能消耗 -5%"), "↓ 伤害 -3");
    EXPECT_EQ(after(life), "↑ 原+10") << "the sum of both lines is shown next to the first";
    EXPECT_EQ(after(life, 1), crit);
    EXPECT_EQ(after(crit), "一样");
    EXPECT_EQ(after(Items::stat_text("block", 3)), "新");
    EXPECT_EQ(after("会发光"), "新");
    EXPECT_EQ(after("会失去  身上那件有、这件没有"), "－ " + Items::stat_text("armor_flat", 7));
    EXPECT_EQ(texts.back(), "－ 打得更疼");
    detail->show_item(nullptr);
    texts.clear();
    texts_below(detail, texts);
    EXPECT_EQ(texts, std::vector<std::string>{"点一件装备查看详情"});
}

TEST_F(Interface, JoystickHasADeadZoneAndFollowsTheFinger) {
    auto* stick = layer->add_child(new VirtualJoystick);
    step();
    stick->place({150, 230}, 40);
    EXPECT_TRUE(stick->zone_contains({150, 170}));
    stick->touch_down({150, 170});
    EXPECT_EQ(stick->value, Vec2(0, -1));
    stick->touch_move({156, 230});
    EXPECT_EQ(stick->value, Vec2()) << "within the dead zone";
    stick->touch_up();
    stick->follow = true;
    EXPECT_FALSE(stick->zone_contains({150, 50}));
    stick->touch_down({100, 200});
    stick->touch_move({220, 200});
    EXPECT_NEAR(stick->value.x, 1, 1e-5);
    stick->touch_move({180, 200});  // the stick's base has followed the finger, so this is its new centre
    EXPECT_EQ(stick->value, Vec2());
}

TEST_F(Interface, TapOutsideClosesAScreenButNotAQuestion) {
    struct Empty : UiScreen {};
    auto* screen = layer->add_child(new Empty);
    int closed = 0;
    screen->closed.connect(screen, [&] { closed++; });
    tree().paused = true;
    step();
    tap({300, 200});
    EXPECT_EQ(closed, 0);
    Column* popup = screen->popup("铁匠");
    step();
    tap({300, 180});
    tap({20, 20});
    ASSERT_FALSE(popup->is_freeing()) << "that was the second half of a double tap";
    Ref<Column> gone = popup;
    step(0.3);
    tap({20, 20});
    step();
    EXPECT_FALSE(gone);
    int asked = 0;
    UiKit::confirm(screen, "删除？", [&] {
        UiKit::confirm(screen, "真的？", [&] { asked = 2; });
        asked = 1;
    });
    look();
    tap({3, 3});
    EXPECT_EQ(closed, 0) << "the question takes all touches";
    auto answer = [&] {
        Control* yes = Layout::control_at({370, 200});
        for (Vec2 at{370, 150}; at.y < 240 && !(dynamic_cast<Button*>(yes)); at.y += 4)
            yes = Layout::control_at(at);
        ASSERT_TRUE(dynamic_cast<Button*>(yes));
        tap(yes->screen_rect().center());
        look();
    };
    answer();
    EXPECT_EQ(asked, 1);
    answer();
    EXPECT_EQ(asked, 2);
    tap({3, 3});
    EXPECT_EQ(closed, 1);
}

// The first press of a double tap often changes the screen. The second must not press what appeared
// below the finger.
TEST_F(Interface, DoubleTapDoesntPressAButtonThatJustAppeared) {
    struct Case {
        const char* then;  // appears below the finger after the first press
        int presses;       // expected presses for two quick taps
    };
    for (const Case& c : {Case{"全押发牌", 1}, {"停牌", 2}}) {
        int presses = 0;
        std::function<void(const char*)> lay = [&](const char* text) {
            auto* button = layer->add_child(UiKit::button(text));
            button->set_size({100, 30});
            button->pressed.connect(button, [&, button] {
                presses++;
                button->queue_free();
                lay(c.then);
            });
        };
        lay("停牌");
        step(0.3);
        tap({50, 15});
        step(0.15);
        tap({52, 16});
        EXPECT_EQ(presses, c.presses) << c.then;
        step(0.3);
        tap({50, 15});
        EXPECT_EQ(presses, c.presses + 1) << c.then << ", after the player has seen it";
        UiScreen::clear(layer);
    }
}

// A tap opens a dialogue, and the player keeps tapping there to read on. The first of these taps is
// ignored, later ones count.
TEST_F(Interface, SteadyTappingIsntIgnored) {
    int pages = 0;
    auto* ask = layer->add_child(UiKit::button("交谈"));
    ask->set_size({100, 30});
    ask->pressed.connect(ask, [&, ask] {
        ask->queue_free();
        auto* page = layer->add_child(UiKit::button("1/3"));
        page->set_size({100, 30});
        page->pressed.connect(page, [&] { pages++; });
    });
    step(0.3);
    for (int taps = 1; taps <= 8; taps++) {
        tap({50, 15});
        step(0.15);
        if (taps == 3)
            EXPECT_EQ(pages, 0);
    }
    EXPECT_GT(pages, 1);
}

// The first tap hits the gap between two keys, closer to the first.
TEST_F(Interface, NeighbouringButtonsCanBePressedQuickly) {
    std::vector<int> typed;
    for (int i = 0; i < 2; i++) {
        auto* key = layer->add_child(UiKit::button(std::to_string(i)));
        key->set_position({44.f * i, 0});
        key->set_size({40, 30});
        key->pressed.connect(key, [&typed, i] { typed.push_back(i); });
    }
    step(0.3);
    tap({40.5, 15});
    tap({54, 15});
    EXPECT_EQ(typed, (std::vector{0, 1}));
}

TEST(GoldText, GroupsThousands) {
    for (auto [n, text] :
         std::vector<std::pair<double, std::string>>{{1234567, "1,234,567"}, {-1000, "-1,000"}, {999, "999"}, {0, "0"}})
        EXPECT_EQ(UiKit::gold_text(n), text);
}

}  // namespace
