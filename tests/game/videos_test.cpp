#include "tests/screen_test.h"

#include "engine/app/driver.h"
#include "engine/values/text.h"
#include "game/core/game_config.h"
#include "game/core/gg.h"
#include "game/core/saves/save_manager.h"
#include "game/core/video_platform.h"
#include "game/items/items.h"
#include "game/ui/top_layer.h"

#include <sstream>

namespace {

struct ScriptedVideos : VideoPlatform {
    int shown = 0;
    void start(const std::string&, const std::string&) override {}
    void show_video(const std::string&, int) override { shown++; }
};

class Videos : public ScreenTest {
protected:
    ScriptedVideos videos;
    std::string heard;

    void SetUp() override {
        ScreenTest::SetUp();
        SaveManager& saves = SaveManager::get();
        saves.profile = Dict();
        saves.current = saves.make_character("甲", "mage", true);
        GameConfig::ads_enabled = true;
        GameConfig::AD_MEDIA_ID = GameConfig::AD_SLOT = "test";
        Gg::platform = &videos;
        Gg::start(true);
        TopLayer::start();
    }
    void TearDown() override {
        ScreenTest::TearDown();
        Gg::platform = nullptr;
        GameConfig::ads_enabled = false;
        GameConfig::AD_MEDIA_ID = GameConfig::AD_SLOT = "";
    }
    // Accepts the offer of a video, for which the video platform then reports these result codes. Returns what the game
    // was told: "paid ", "not ", nothing yet, or "none" if there was no offer.
    std::string watch(Id place, const std::string& codes) {
        heard.clear();
        if (!Gg::watch(place, layer, [this](bool rewarded) { heard += rewarded ? "paid " : "not "; }))
            return "none";
        if (!heard.empty())
            return heard;
        step();
        std::string error;
        EXPECT_TRUE(Driver::tap(Gg::free_today() ? "领取奖励" : "观看广告", error)) << error;
        step();
        std::istringstream words(codes);
        for (std::string code; words >> code;)
            code == "wait" ? step(31) : videos.result.emit(code == "203" ? Value(203) : Value(code));
        return heard;
    }
};

TEST_F(Videos, GiveARewardOnlyWhenWatched) {
    struct {
        const char *codes, *heard;
    } rows[] = {
        {"200 201 203 202", "paid "},
        {"201 207 203", "paid "},
        {"201 202", "not "},
        {"201 206 202", "paid "},
        {"201 206 205 202", "paid "},
        {"201 205", "not "},
        {"204", "not "},
        {"scribble", "not "},
        {"wait 203", "not "},
        {"201 wait 203 202", "paid "},
        {"", ""},
    };
    for (const auto& row : rows) {
        SaveManager::get().profile.erase("ads");
        EXPECT_EQ(watch("revive", row.codes), row.heard) << row.codes;
        if (*row.codes)
            videos.result.emit(Value(202));
    }
    EXPECT_FALSE(Gg::can_show("revive"));  // the last video has no result yet, and only one can run at a time
    step(31);
    EXPECT_TRUE(Gg::can_show("revive"));
}

// A result that comes after the timeout is paid the next time. A video that never ends doesn't block later ones.
TEST_F(Videos, RewardThatComesTooLateIsGivenNextTime) {
    for (const char* codes : {"wait 201 203 202", "wait 201 206 202"}) {  // watched to the end; watched and tapped
        EXPECT_EQ(watch("revive", codes), "not ");
        EXPECT_TRUE(Gg::watch("revive", layer, [this](bool rewarded) { heard = rewarded ? "paid" : ""; }));
        EXPECT_EQ(heard, "paid") << codes;
    }
    for (Id place : {"altar", "revive"})
        EXPECT_EQ(watch(place, "wait 201 203 202"), "not ");
    for (Id place : {"altar", "revive"}) {
        EXPECT_TRUE(Gg::watch(place, layer, [this](bool rewarded) { heard = rewarded ? "paid" : ""; }));
        EXPECT_EQ(std::exchange(heard, ""), "paid") << place.text();
    }
    EXPECT_EQ(watch("revive", "201 202 203"), "not ");  // the result came after the video was closed
    EXPECT_EQ(watch("revive", ""), "paid ");
    auto* screen = layer->add_child(new Control);
    Gg::watch("stash_take", screen, [](bool) {});
    Gg::answer(true);
    screen->free_now();  // the screen is closed before the video ends
    videos.result.emit(203);
    EXPECT_EQ(watch("stash_take", ""), "paid ");
    Gg::watch("altar", layer, [this](bool rewarded) { heard = rewarded ? "paid" : "not"; });
    Gg::answer(true);
    Dict hero = std::exchange(SaveManager::get().current, Dict());  // the player leaves this hero before the video ends
    videos.result.emit(203);
    EXPECT_EQ(heard, "not");
    SaveManager::get().current = hero;
    EXPECT_EQ(watch("altar", ""), "paid ");
    EXPECT_EQ(watch("revive", "201"), "");
    tree().notice.emit(Notice::APP_RESUMED);
    step(31);
    EXPECT_EQ(heard, "not ");
    EXPECT_TRUE(Gg::can_show("revive"));
}

TEST_F(Videos, LimitsAndBonusesStartAnewEachDay) {
    for (int i = 0; i < 3; i++)
        EXPECT_EQ(watch("potion_refill", "201 203 202"), "paid ");
    EXPECT_EQ(watch("potion_refill", ""), "none");
    EXPECT_EQ(Gg::left_today("revive"), -1);
    watch("revive", "201 203 202");
    EXPECT_EQ(Items::material_count("ess_legend"), 0);
    for (int i = 0; i < 6; i++)
        watch("revive", "201 203 202");
    EXPECT_EQ(Items::material_count("ess_legend"), 1);  // for the fifth video, and only once
    EXPECT_EQ(videos.shown, 10);
    EXPECT_EQ(watch("revive", ""), "paid ");  // the eleventh needs no video
    EXPECT_EQ(videos.shown, 10);
    EXPECT_EQ(Gg::left_today("potion_refill"), 0);
    Clock::advance(24 * 3600);
    EXPECT_EQ(Gg::left_today("potion_refill"), 3);
    EXPECT_FALSE(Gg::free_today());

    // If the screen that asked for the video was closed meanwhile, no callback is called.
    auto* screen = layer->add_child(new Control);
    Gg::watch("revive", screen, [this](bool) { heard = "a ghost"; });
    screen->free_now();
    heard.clear();
    Gg::cancel_offer();
    EXPECT_EQ(heard, "");
    EXPECT_TRUE(Gg::can_show("revive"));
}

}  // namespace
