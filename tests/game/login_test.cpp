#include "engine/app/driver.h"
#include "engine/canvas/renderer.h"
#include "engine/canvas/layer.h"
#include "engine/controls/layout.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "game/core/tap_login.h"
#include "game/main/title_screen.h"
#include "tests/platform.h"

#include <gtest/gtest.h>

namespace {

class Login : public testing::Test {
protected:
    ScriptedPlatform platform;
    void SetUp() override {
        TapLogin::reset();
        TapLogin::platform = &platform;
    }
    void TearDown() override {
        TapLogin::reset();
        TapLogin::platform = nullptr;
    }
    // Waits without an answer until the player can press the button again.
    void wait_in_vain() {
        for (double waited = 0; waited < TapLogin::ANSWER_TIMEOUT; waited++) {
            Clock::advance(1);
            tree().frame(1);
        }
    }
    // Each word is a step: "l1001" is a login result, "c500" a compliance result, "login" and
    // "switch" are the player's buttons.
    void play(const std::string& steps) {
        std::istringstream words(steps);
        for (std::string word; words >> word;) {
            if (word == "login")
                TapLogin::request_login();
            else if (word == "switch")
                TapLogin::switch_account();
            else
                (word[0] == 'l' ? platform.login_result : platform.compliance_result).emit(std::stoi(word.substr(1)));
        }
    }
};

TEST_F(Login, FollowsTheAnswersOfThePlatform) {
    struct Row {
        const char* steps;
        TapLogin::Stage stage;
        const char* asked;
    };
    const Row ROWS[] = {
        {"", TapLogin::WAIT, ""},
        {"c500 c1030", TapLogin::WAIT, ""},  // nobody is logged in
        {"login login", TapLogin::LOGGING, "in "},
        {"login l7", TapLogin::WAIT, "in "},
        {"login l1001", TapLogin::CHECKING, "in check "},
        {"login l1001 c500", TapLogin::OK, "in check "},
        {"login l1001 c77", TapLogin::FAILED, "in check "},
        {"login l1001 c77 login", TapLogin::LOGGING, "in check in "},
        {"login l1001 c500 c77 login l7", TapLogin::OK, "in check "},
        {"login l1001 c500 c1050", TapLogin::LIMITED, "in check "},
        {"login l1001 c1030 c500", TapLogin::OK, "in check "},
        {"login l1001 c500 c1000", TapLogin::WAIT, "in check out "},
        {"login l1001 c500 c9002", TapLogin::WAIT, "in check "},
        {"login l1001 c500 switch c500 c1050", TapLogin::LEAVING, "in check out "},
        {"login l1001 c500 c1001 c1000", TapLogin::WAIT, "in check out "},
    };
    for (const Row& row : ROWS) {
        SCOPED_TRACE(row.steps);
        TapLogin::reset();
        platform.asked.clear();
        TapLogin::start(true);
        play(row.steps);
        EXPECT_EQ(TapLogin::stage(), row.stage);
        EXPECT_EQ(platform.asked, row.asked);
    }
}

TEST_F(Login, NeedsAPlatformAndAnAccountWithAnId) {
    platform.known = true;
    platform.who = Dict{{"openId"_id, 5}};
    TapLogin::start(true);
    EXPECT_EQ(TapLogin::stage(), TapLogin::WAIT);
    EXPECT_EQ(platform.asked, "out ");

    TapLogin::reset();
    TapLogin::start(false);
    EXPECT_TRUE(TapLogin::allowed());
    TapLogin::reset();
    TapLogin::platform = nullptr;
    TapLogin::start(true);
    EXPECT_EQ(TapLogin::stage(), TapLogin::NO_PLUGIN);
}

TEST_F(Login, TitleShowsWhyThePlayerMayNotPlay) {
    tree().reset();
    Layout::reset();
    Clock::simulate();
    std::string error;
    if (!Renderer::get().running())
        Renderer::get().start(Renderer::COUNTING, error);
    TapLogin::start(true);
    auto* title = new TitleScreen;
    title->notice = "今天的游戏时间已经用完了，进度已保存";
    tree().root()->add_child(new Layer(5))->add_child(title);
    auto step = [] {
        Clock::advance(1.0 / 60);
        tree().frame(1.0 / 60);
        Layout::update();
    };
    step();
    EXPECT_TRUE(Driver::sees("TapTap 登录"));
    EXPECT_TRUE(Driver::sees("进度已保存"));
    play("login l1001 c1050");
    step();
    EXPECT_TRUE(Driver::sees("今天的游戏时间已经用完了"));
    EXPECT_TRUE(Driver::sees("TapTap：阿夜"));
    EXPECT_FALSE(Driver::sees("进度已保存"));
    EXPECT_FALSE(Driver::sees("开始游戏"));
    play("c500");
    step();
    EXPECT_TRUE(Driver::sees("开始游戏"));
    play("c1000 login");  // the platform doesn't answer
    EXPECT_FALSE(Driver::sees("TapTap 登录"));
    wait_in_vain();
    step();
    EXPECT_TRUE(Driver::sees("TapTap 登录"));
    tree().reset();
}

// Some players take long to type their name and number, and some press the button again meanwhile.
TEST_F(Login, AcceptsLateAnswers) {
    tree().reset();
    Clock::simulate();
    struct Row {
        const char *before, *after;
        TapLogin::Stage stage;
        const char* asked;
    };
    const Row ROWS[] = {
        {"login", "l1001 c500", TapLogin::OK, "in check "},
        {"login", "l7 l1001", TapLogin::WAIT, "in "},  // he has closed the form, which was the answer
        {"login", "login l1001 l1001 c500", TapLogin::OK, "in in check "},  // both answers arrive, but only one counts
        {"login l1001", "c500", TapLogin::OK, "in check "},
        {"login l1001", "c1030", TapLogin::LIMITED, "in check "},
        {"login l1001", "c1000 c500", TapLogin::WAIT, "in check out "},
        {"login l1001", "login l7 c500", TapLogin::WAIT, "in check in "},
        {"login l1001 c500 switch", "c1000 c500", TapLogin::WAIT, "in check out "},
    };
    for (const Row& row : ROWS) {
        SCOPED_TRACE(std::string(row.before) + " ... " + row.after);
        TapLogin::reset();
        platform.asked.clear();
        TapLogin::start(true);
        play(row.before);
        wait_in_vain();
        EXPECT_TRUE(TapLogin::stage() == TapLogin::FAILED || TapLogin::stage() == TapLogin::WAIT);
        play(row.after);
        EXPECT_EQ(TapLogin::stage(), row.stage);
        EXPECT_EQ(platform.asked, row.asked);
    }
    tree().reset();
}

// The player was thrown out in the evening, and the phone kept the game open overnight.
TEST_F(Login, ChecksAgainWhenARefusedPlayerReturnsLater) {
    tree().reset();
    Clock::simulate();
    TapLogin::start(true);
    play("login l1001 c1050");
    tree().notice.emit(Notice::APP_RESUMED);  // he has closed the platform's window
    EXPECT_EQ(TapLogin::stage(), TapLogin::LIMITED);
    Clock::advance(12 * 3600);
    tree().notice.emit(Notice::APP_RESUMED);
    EXPECT_EQ(platform.asked, "in check check ");
    play("c500");
    EXPECT_TRUE(TapLogin::allowed());
    tree().reset();
}

}  // namespace
