#include "engine/app/driver.h"
#include "game/main/entry.h"
#include "tests/graphics_test.h"
#include "tests/play.h"

// When nothing happens, the game must draw few frames, because each costs battery.
namespace {

class QuietTest : public GraphicsTest {
protected:
    void TearDown() override {
        Game::reset();
        GraphicsTest::TearDown();
    }
    // The share of frames that the game draws. It would be 1 if something moved all the time.
    static double share_drawn() {
        constexpr int FRAMES = 120;
        Renderer::get().draw_completely();
        App::draws = false;  // the game decides which frames to draw
        int drawn = 0;
        for (int i = 0; i < FRAMES; i++) {
            App::step();
            drawn += Renderer::get().draw();
        }
        App::draws = true;
        return double(drawn) / FRAMES;
    }
};

TEST_F(QuietTest, TitleAndCampDrawAtMostAThirdOfTheFrames) {
    open_game();
    Driver::wait(4);
    EXPECT_LE(share_drawn(), 0.34) << "title";
    std::string error;
    ASSERT_TRUE(Driver::tap("开始游戏", error)) << error;
    Driver::wait(2);
    EXPECT_LE(share_drawn(), 0.34) << "camp";
    ASSERT_TRUE(Driver::tap("设置", error)) << error;
    Driver::wait(1);
    EXPECT_EQ(share_drawn(), 0) << "the camp is hidden by the settings";
}

// These lands have lamps, water, particles, strolling people, and a button that draws attention. In
// towns the portal stays open.
TEST_F(QuietTest, QuietLandsSkipFrames) {
    for (Id region : {"town"_id, "wilds"_id, "reef_beach"_id}) {
        Play play(region);
        Driver::wait(6);
        EXPECT_LE(share_drawn(), 0.8) << region.text();
        play.town_portal();
        Driver::wait(6);
        EXPECT_LE(share_drawn(), 0.8) << "home from " << region.text();
    }
}

TEST_F(QuietTest, LandStaysAnimatedBehindTheDeathScreen) {
    Play play("wilds");
    play.hero->die();
    Driver::wait(6);
    ASSERT_TRUE(play.world->popups->shown());
    EXPECT_GT(share_drawn(), 0.1);
}

}  // namespace
