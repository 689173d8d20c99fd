#include "engine/app/driver.h"
#include "engine/app/script.h"
#include "engine/canvas/layer.h"
#include "engine/controls/button.h"
#include "engine/controls/containers.h"
#include "engine/controls/drawn_box.h"
#include "engine/controls/label.h"
#include "engine/controls/scroll.h"
#include "engine/controls/text_field.h"
#include "engine/files/files.h"
#include "engine/input/keys.h"
#include "engine/values/random.h"
#include "engine/values/text.h"

#include <gtest/gtest.h>

namespace {

// Takes every touch that begins on the left side, like the joystick of a game.
class Stick : public Node {
public:
    int finger = -1;
    Vec2 at;

protected:
    void _input(InputEvent& event) override {
        if (event.kind == InputEvent::TOUCH_DOWN && event.position.x < 100)
            finger = event.finger;
        if (!event.is_touch() || event.finger != finger)
            return;
        at = event.position;
        event.take();
        if (event.kind == InputEvent::TOUCH_UP || event.kind == InputEvent::TOUCH_CANCEL)
            finger = -1;
    }
};

int clicks;
Ref<Stick> stick;

// A small app: a button that counts, a random number, a list that scrolls.
void fill() {
    clicks = 0;
    auto layer = tree().root()->add_child(new Layer(1));
    stick = tree().root()->add_child(new Stick);
    auto box = layer->add_child(new Column);
    box->set_position({200, 20});
    auto count = box->add_child(new Label("0 次"));
    auto button = box->add_child(new Button("数"));
    button->pressed.connect(count, [count] { count->set_text(text::format("%d 次", {++clicks})); });
    box->add_child(new Label(text::format("运气 %d", {Random::shared().whole(0, 1'000'000)})));
    auto late = box->add_child(new Label("早"));
    late->after(1, [late] { late->set_text("晚"); });
    auto drawn = layer->add_child(new DrawnBox([](Canvas& canvas, DrawnBox&) {
        canvas.text({0, 20}, "画出来的字", 10, WHITE);
    }));
    drawn->set_position({400, 100});
    auto scroll = box->add_child(new Scroll);
    scroll->min_size = {100, 60};
    auto list = scroll->add_child(new Column);
    for (int i = 0; i < 30; i++) {
        auto entry = list->add_child(new Button(text::format("第%d行", {i})));
        entry->pressed.connect(count, [count, i] { count->set_text(text::format("选了%d", {i})); });
    }
}

struct Played {
    bool well;
    std::string said;
};
Played play(const std::string& lines) {
    Script script;
    script.options.no_graphics = true;
    script.fill_tree = fill;
    script.pictures = files::user_folder() + "/pictures";
    testing::internal::CaptureStdout();
    bool well = script.play("a script", lines);
    return {well, testing::internal::GetCapturedStdout()};
}

}  // namespace

TEST(Script, CanUseSeveralFingersAtOnce) {
    Played played = play(R"(
        tap "数"                        # the button
        expect "1 次"
        hold 50 300 1                   # the stick takes this finger,
        tap "数"                        # so that another one can press meanwhile
        expect "2 次"
        move 80 200 0.1 1
        release
        expect "画出来的字"
        expect not "晚"
        wait until "晚" 2
        tap "第29行"                    # far down in the list
        expect "选了29"
        drag 250 150 250 100 0.2
        expect "选了29"
    )");
    EXPECT_TRUE(played.well) << played.said;
}

TEST(Script, ReportsTheFailedLineAndTheTextsOnTheScreen) {
    Played played = play("tap \"数\"\nexpect \"7 次\"\nsay never");
    EXPECT_FALSE(played.well);
    EXPECT_NE(played.said.find("a script:2:"), std::string::npos) << played.said;
    EXPECT_NE(played.said.find("1 次"), std::string::npos);
    EXPECT_EQ(played.said.find("never"), std::string::npos);
    EXPECT_FALSE(play("fly away").well);
    EXPECT_FALSE(play("tap \"没有\"").well);
    EXPECT_FALSE(play("wait until \"没有\" 0.2").well);
}

TEST(Script, RepeatsExactlyWithTheSameSeed) {
    std::string lines = "wait 0.5\ntexts";
    EXPECT_EQ(play(lines).said, play(lines).said);
    EXPECT_NE(play("seed 2\n" + lines).said, play(lines).said);
}

// Each start of the game has other random numbers.
TEST(App, HasNewRandomNumbersAtEachStart) {
    auto luck = [] {
        Random::seed_all(1);  // each process starts with the same seed
        std::string error;
        EXPECT_TRUE(App::start({.off_screen = true, .no_graphics = true, .silent = true}, error)) << error;
        App::stop();
        return std::pair(Random().raw(), Random::shared().raw());
    };
    auto [made, shared] = luck();
    auto [made_then, shared_then] = luck();
    EXPECT_NE(made, made_then);
    EXPECT_NE(shared, shared_then);
}

// Letters typed into a text field don't also move the hero.
TEST(App, TypingIntoATextFieldTriggersNoActions) {
    std::string error;
    ASSERT_TRUE(App::start({.by_hand = true, .no_graphics = true}, error)) << error;
    auto* field = tree().root()->add_child(new Layer(1))->add_child(new TextField);
    field->set_size({100, 20});
    field->max_length = 3;
    Keys::define("run", {"w"});
    Driver::wait(0.3);
    Driver::tap({50, 10});
    Driver::key_down("w");
    EXPECT_FALSE(Keys::held("run"));
    Driver::type("守夜人甲");
    EXPECT_EQ(field->text, "守夜人");
    App::stop();
}

// When the app is paused or its window loses the focus, all touches and keys are released. That
// doesn't count as a click.
TEST(App, ReleasesTouchesAndKeysWhenPaused) {
    std::string error;
    ASSERT_TRUE(App::start({.by_hand = true, .no_graphics = true}, error)) << error;
    fill();
    Keys::define("run", {"w"});
    Driver::wait(0.05);
    Driver::ShownText button;
    ASSERT_TRUE(Driver::find("数", button));
    for (Notice away : {Notice::APP_PAUSED, Notice::FOCUS_LOST}) {
        Driver::press(button.place.center(), 0);
        Driver::press({50, 200}, 1);
        Driver::key_down("w");
        EXPECT_EQ(stick->finger, 1);
        EXPECT_TRUE(Keys::held("run"));
        App::notice(away);
        EXPECT_EQ(stick->finger, -1);
        EXPECT_FALSE(Keys::held("run"));
        Driver::release_all();
        EXPECT_EQ(clicks, 0);
    }
    Driver::tap(button.place.center());
    EXPECT_EQ(clicks, 1);
    App::stop();
}
