#include "engine/canvas/renderer.h"
#include "engine/canvas/layer.h"
#include "engine/controls/box.h"
#include "engine/controls/button.h"
#include "engine/controls/containers.h"
#include "engine/controls/label.h"
#include "engine/controls/layout.h"
#include "engine/controls/panel.h"
#include "engine/controls/rich_text.h"
#include "engine/controls/scroll.h"
#include "engine/controls/slider.h"
#include "engine/input/input_event.h"
#include "engine/tree/tree.h"

#include <gtest/gtest.h>

namespace {

class Controls : public testing::Test {
protected:
    Layer* layer = nullptr;

    void SetUp() override {
        tree().reset();
        Layout::reset();
        std::string error;
        if (!Renderer::get().running())
            Renderer::get().start(Renderer::COUNTING, error);
        Renderer::get().set_screen(1280, 720);
        layer = tree().root()->add_child(new Layer(1));
    }
    void TearDown() override { tree().reset(); }

    void touch(InputEvent::Kind kind, Vec2 at, int finger = 0) {
        InputEvent event;
        event.kind = kind;
        event.position = at;
        event.finger = finger;
        Layout::handle_pointer(event);
        step();
    }
    void tap(Vec2 at) {
        touch(InputEvent::TOUCH_DOWN, at);
        touch(InputEvent::TOUCH_UP, at);
    }
    void step() {
        tree().frame(1.0 / 60);
        Layout::update();
    }
    static Vec2 middle(Control* control) { return control->screen_rect().center(); }
};

const std::string LONG = "修道院的钟已经三年没有响过。昨夜它响了，一共十三下。守夜人说，敲钟的绳子早就烂光了，钟楼里只"
                         "剩乌鸦和那个不肯下来的影子。";

// Texts with several colours break like all others. A number such as "×1.4" stays in one line.
TEST_F(Controls, LinesDontBreakWithinNumbers) {
    auto* text = layer->add_child(new RichText(10));
    text->add("站在旗边伤害 ×1.4，怒气攒得快一倍");
    for (double width = 40; width < 180; width += 5) {
        text->set_size({width, 0});
        Layout::update();
        std::vector<Renderer::ShownText> lines = Renderer::get().texts();
        EXPECT_TRUE(std::ranges::any_of(lines, [](auto& line) { return line.text.find("×1.4，") != line.text.npos; }))
            << width;
    }
}

// A panel that is scaled to fit is wider inside, so its text needs fewer lines. Scale and line
// breaks must match after one layout.
TEST_F(Controls, WrappedTextFitsInAPanelThatIsScaledDown) {
    auto* panel = layer->add_child(new Panel(Box::plain(BLACK, WHITE, 1, 0, 10)));
    panel->fit_in_parent({6, 6, 6, 6});
    auto* column = panel->add_child(new Column(4));
    std::vector<Label*> lines;
    for (int i = 0; i < 14; i++) {
        auto* label = column->add_child(new Label(LONG, 12));
        label->wraps = true;
        lines.push_back(label);
    }
    Layout::update();
    Rect seen = panel->screen_rect();
    EXPECT_NEAR(seen.position.x, 6, 0.1);
    EXPECT_NEAR(seen.end().x, 634, 0.5);
    EXPECT_NEAR(seen.end().y, 354, 0.5);
    EXPECT_LT(panel->scale().x, 1);
    for (Label* label : lines) {
        EXPECT_GE(label->size().y + 0.01, label->line_count(label->size().x) * Font::height(12));
        EXPECT_LE(label->screen_rect().end().y, seen.end().y);
    }
    // A second layout changes nothing, and short content isn't scaled.
    Vec2 size = panel->size();
    panel->queue_layout();
    Layout::update();
    EXPECT_EQ(panel->size(), size);
    for (size_t i = 3; i < lines.size(); i++)
        lines[i]->hide();
    Layout::update();
    EXPECT_EQ(panel->scale().x, 1);
    EXPECT_EQ(panel->size(), Vec2(628, 348));
}

TEST_F(Controls, GrowingTextMovesTheNextControlInTheSameFrame) {
    auto* column = layer->add_child(new Column(0));
    column->set_size({100, 0});
    auto* first = column->add_child(new Label("短", 10));
    first->wraps = true;
    auto* second = column->add_child(new Label("下一行", 10));
    Layout::update();
    double before = second->position().y;
    first->set_text(LONG);
    Layout::update();
    EXPECT_GT(second->position().y, before + 20);
    first->hide();
    Layout::update();
    EXPECT_EQ(second->position().y, 0);
}

TEST_F(Controls, RowsDivideTheirWidthAmongExpandingChildren) {
    auto* row = layer->add_child(new Row(10));
    row->set_size({310, 20});
    Control* parts[3];
    for (Control*& part : parts)
        part = row->add_child(new Control);
    parts[0]->min_size = {50, 10};
    parts[1]->expand_h = parts[2]->expand_h = true;
    parts[2]->stretch = 3;
    Layout::update();
    EXPECT_EQ(parts[0]->rect(), Rect(0, 0, 50, 20));
    EXPECT_EQ(parts[1]->rect(), Rect(60, 0, 60, 20));
    EXPECT_EQ(parts[2]->rect(), Rect(130, 0, 180, 20));
    parts[1]->min_size.x = 100;  // more than its share
    parts[1]->queue_layout();
    Layout::update();
    EXPECT_EQ(parts[1]->size().x, 100);
    EXPECT_EQ(parts[2]->size().x, 140);
}

TEST_F(Controls, PressOnAButtonAlsoReachesTheListAroundIt) {
    struct List : Scroll {
        int downs = 0, moves = 0;
        void _pointer(PointerEvent& event) override {
            downs += event.kind == PointerEvent::DOWN;
            moves += event.kind == PointerEvent::MOVE;
        }
    };
    auto* list = layer->add_child(new List);
    list->set_size({200, 100});
    auto* column = list->add_child(new Column(0));
    auto* button = column->add_child(new Button("打开"));
    button->filter = Control::PASS;
    column->add_child(new Control)->min_size.y = 500;
    int clicks = 0;
    button->pressed.connect(button, [&] { clicks++; });
    Layout::update();
    ASSERT_EQ(list->max_offset().y, std::ceil(button->size().y + 400));

    tap(middle(button));
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(list->downs, 1);
    touch(InputEvent::TOUCH_DOWN, middle(button));
    touch(InputEvent::TOUCH_DOWN, middle(button), 1);  // a second finger is ignored
    EXPECT_EQ(list->downs, 2);
    touch(InputEvent::TOUCH_MOVE, {500, 300});
    EXPECT_EQ(list->moves, 1);
    touch(InputEvent::TOUCH_UP, {500, 300});
    EXPECT_EQ(clicks, 1) << "released outside the button";
    list->set_offset({0, 200});
    Layout::update();
    tap({20, 5});  // the button has scrolled out of view
    EXPECT_EQ(clicks, 1);
}

// In each case something changes between the press and the release of the button.
TEST_F(Controls, PressIsCancelledWhenTheButtonIsDisabledHiddenOrPaused) {
    auto* button = layer->add_child(new Button("确定"));
    button->set_size({60, 20});
    int clicks = 0;
    button->pressed.connect(button, [&] { clicks++; });
    Layout::update();
    struct Case {
        const char* what;
        std::function<void()> meanwhile, after;
    };
    for (const Case& c : std::vector<Case>{
             {"disabled", [&] { button->set_disabled(true); }, [&] { button->set_disabled(false); }},
             {"disabled and enabled again",
              [&] {
                  button->set_disabled(true);
                  button->set_disabled(false);
              },
              [] {}},
             {"hidden", [&] { button->hide(); }, [&] { button->show(); }},
             {"the focus is lost", [&] { touch(InputEvent::TOUCH_CANCEL, middle(button)); }, [] {}},
             {"the game pauses", [&] { tree().paused = true; }, [&] { tree().paused = false; }},
             {"taken out and put back", [&] { layer->add_child(layer->remove_child(button)); }, [] {}},
         }) {
        touch(InputEvent::TOUCH_DOWN, middle(button));
        EXPECT_TRUE(button->held()) << c.what;
        c.meanwhile();
        step();
        EXPECT_FALSE(button->held()) << c.what;
        touch(InputEvent::TOUCH_UP, {10, 10});
        EXPECT_EQ(clicks, 0) << c.what;
        c.after();
        step();
    }
    tap(middle(button));
    EXPECT_EQ(clicks, 1) << "afterwards it works as before";
}

TEST_F(Controls, TouchJustOutsideAButtonPressesIt) {
    auto* list = layer->add_child(new Column(3));
    list->set_position({20, 20});
    std::string pressed;
    for (const char* name : {"A", "B"}) {
        auto* button = list->add_child(new Button(name));
        button->min_size = {60, 20};
        button->pressed.connect(button, [&pressed, name] { pressed += name; });
    }
    Layout::update();
    // The last position is too far away.
    for (Vec2 at : {Vec2(50, 18), Vec2(50, 39), Vec2(50, 44), Vec2(82, 50), Vec2(50, 68)})
        tap(at);
    EXPECT_EQ(pressed, "AABB") << "never a button next to the one that was touched";
}

// A thumb is wider than a button, so a touch between buttons counts for the nearest one.
TEST_F(Controls, TouchBetweenButtonsPressesTheNearestOne) {
    auto* panel = layer->add_child(new Panel);
    panel->set_size({300, 200});
    std::string pressed;
    auto add = [&](Node* to, const char* name, Vec2 at) {
        auto* button = to->add_child(new Button(name));
        button->ignores_container = true;
        button->set_position(at);
        button->set_size({40, 20});
        button->pressed.connect(button, [&pressed, name] { pressed += name; });
    };
    add(panel, "A", {20, 20});
    add(panel, "B", {20, 56});
    auto* list = panel->add_child(new Scroll);
    list->ignores_container = true;
    list->set_position({100, 20});
    list->set_size({100, 60});
    add(list, "L", {0, 0});
    Layout::update();
    struct Case {
        Vec2 at;
        const char* meant;
    };
    for (Case c : std::vector<Case>{
             {{40, 46}, "A"}, {{40, 50}, "B"}, {{72, 30}, ""}, {{70, 62}, "B"}, {{146, 30}, "L"}, {{110, 14}, ""}}) {
        pressed.clear();
        Layout::reset();  // start a new tap, not the second half of a double tap
        tap(c.at);
        EXPECT_EQ(pressed, c.meant) << c.at.x << " " << c.at.y;
    }
    pressed.clear();
    for (InputEvent::Kind kind : {InputEvent::TOUCH_DOWN, InputEvent::TOUCH_UP}) {
        InputEvent event{.kind = kind, .position = {40, 46}, .from_mouse = true};
        Layout::handle_pointer(event);
    }
    EXPECT_EQ(pressed, "") << "a mouse click must hit the button exactly";
}

TEST_F(Controls, PausedAndCoveredButtonsCantBePressed) {
    auto* below = layer->add_child(new Button("下面"));
    below->set_size({100, 40});
    auto* popup = tree().root()->add_child(new Layer(10));
    auto* scaled = popup->add_child(new Control);
    scaled->filter = Control::IGNORE;
    scaled->set_scale(0.5);
    auto* above = scaled->add_child(new Button("上面"));
    above->set_position({0, 0});
    above->set_size({100, 40});
    int hits[2] = {0, 0};
    below->pressed.connect(below, [&] { hits[0]++; });
    above->pressed.connect(above, [&] {
        hits[1]++;
        above->queue_free();
    });
    step();
    tap({80, 30});  // next to the scaled control
    EXPECT_EQ(hits[0], 1);
    tap({40, 10});
    EXPECT_EQ(hits[1], 1);
    tree().paused = true;
    tap({40, 10});  // the popup has freed itself; everything else is paused
    EXPECT_EQ(hits[0], 1);
}

TEST_F(Controls, SliderSignalsOnlyChangesByThePlayer) {
    auto* slider = layer->add_child(new Slider);
    slider->low = 40;
    slider->step = 5;
    slider->set_size({200, 16});
    std::vector<double> told;
    slider->changed.connect(slider, [&](double value) { told.push_back(value); });
    slider->set_value(76);
    EXPECT_EQ(slider->value(), 75);
    EXPECT_TRUE(told.empty());
    Layout::update();
    tap({199, 8});
    touch(InputEvent::TOUCH_DOWN, {199, 8});
    touch(InputEvent::TOUCH_MOVE, {-50, 8});
    touch(InputEvent::TOUCH_UP, {-50, 8});
    EXPECT_EQ(told, (std::vector<double>{100, 40}));
}

}  // namespace
