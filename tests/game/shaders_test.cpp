#include "engine/input/input_event.h"
#include "game/actors/monsters/act7/eye/eye_madness.h"
#include "tests/graphics_test.h"
#include "tests/play.h"

namespace {

class ShadersTest : public GraphicsTest {
protected:
    void TearDown() override {
        Game::reset();
        GraphicsTest::TearDown();
    }
    static int late(int frames) {
        int sum = 0;
        for (; frames > 0; frames--) {
            App::step();
            sum += Renderer::get().figures().late_shaders;
        }
        return sum;
    }
};

// If a shader is first used in the middle of the game, a phone stops to compile it. So all are
// compiled while the title is shown.
TEST_F(ShadersTest, AreAllCompiledWhileTheTitleIsShown) {
    while (Renderer::get().compile_next_shader()) {}
    Play play("wilds");
    EXPECT_EQ(late(10), 0) << "in the land";
    App::input({.kind = InputEvent::KEY_DOWN, .key = "m"});
    EXPECT_EQ(late(10), 0) << "the large map";
    App::input({.kind = InputEvent::KEY_UP, .key = "m"});
    play.hero->madness_left = 1;
    EyeMadness::start(play.hero, 0.6);
    EXPECT_EQ(late(60), 0) << "madness";
}

}  // namespace
