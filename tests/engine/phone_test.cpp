#include "engine/canvas/material.h"
#include "engine/canvas/layer.h"
#include "engine/canvas/view.h"
#include "engine/controls/drawn_box.h"
#include "engine/controls/text_field.h"
#include "engine/files/files.h"
#include "engine/sound/sound.h"
#include "tests/graphics_test.h"

#include <SDL.h>

// Sends the app the SDL events with which a phone's system reports changes, and checks how it reacts.
namespace {

class PhoneTest : public GraphicsTest {
protected:
    // Runs the main loop of a real window and calls one step in each frame. SDL events are handled
    // between two steps.
    static void play(std::vector<std::function<void()>> steps) {
        class Steps : public Node {
        public:
            std::vector<std::function<void()>> steps;

        private:
            size_t _done = 0;
            void _frame(double) override {
                if (SDL_HasEvent(SDL_USEREVENT))  // a late frame consists of several steps
                    return;
                tell(SDL_USEREVENT);
                _done < steps.size() ? steps[_done++]() : App::quit();
            }
        };
        App::run([&] { add(new Steps)->steps = std::move(steps); });
    }
    static void tell(Uint32 type) {
        SDL_Event event{};
        event.type = type;
        SDL_PushEvent(&event);
    }
};

// While the app is in the background, its graphics context may be destroyed. SDL creates a new one, and
// everything must be uploaded again: also textures used by shaders, and views that were only drawn once.
TEST_F(PhoneTest, EverythingIsDrawnAgainAfterTheGraphicsContextWasReplaced) {
    auto draws = [](std::function<void(Canvas&)> how) {
        return new DrawnBox([how](Canvas& canvas, DrawnBox&) { how(canvas); });
    };
    Image checks(8, 8, WHITE);
    checks.fill({0, 0, 4, 4}, Color::hex(0x8080ff));
    Texture texture = Texture::make(checks);
    auto* view = add(new View);
    view->update = View::ONCE;
    view->add_child(draws([=](Canvas& canvas) { canvas.texture(texture, Rect(0, 0, 640, 200)); }));
    auto* layer = add(new Layer(1));
    layer->add_child(draws([=](Canvas& canvas) {
        canvas.texture(view->texture(), Vec2());
        canvas.text({10, 250}, "永夜", 24, WHITE);
    }));
    auto* lit = layer->add_child(draws([](Canvas& canvas) { canvas.rect({100, 200, 100, 100}, WHITE); }));
    lit->material = Material::make({.name = "lit", .source = R"(
        uniform sampler2D light;
        void fragment(inout vec4 color) { color = texture(light, uv); }
    )"});
    lit->material->set("light", Texture::make(checks));
    auto drawn = [] {
        Renderer::get().draw_completely();
        return Renderer::get().read_screen();
    };
    App::step();
    Image before = drawn(), after;
    SDL_GLContext old = SDL_GL_GetCurrentContext();
    SDL_GL_MakeCurrent(SDL_GL_GetCurrentWindow(), SDL_GL_CreateContext(SDL_GL_GetCurrentWindow()));
    SDL_GL_DeleteContext(old);
    tell(SDL_RENDER_DEVICE_RESET);
    play({[&] { after = drawn(); }});
    ASSERT_EQ(after.width(), width);
    EXPECT_TRUE(std::equal(before.bytes(), before.bytes() + width * height * 4, after.bytes()));
}

// The back gesture closes the keyboard, and SDL stops sending characters. The keyboard must stay
// closed until the next tap on the text field.
TEST_F(PhoneTest, KeyboardStaysClosedAfterTheBackGesture) {
    auto* layer = add(new Layer(1));
    auto* field = layer->add_child(new TextField);
    field->set_position({100, 300});
    field->set_size({200, 20});
    play({
        [&] {
            EXPECT_FALSE(SDL_IsTextInputActive());
            field->grab_text_focus();
        },
        [&] {
            EXPECT_TRUE(SDL_IsTextInputActive());
            SDL_StopTextInput();
        },
        [&] {
            EXPECT_FALSE(SDL_IsTextInputActive());
            EXPECT_FALSE(field->has_text_focus());
        },
        [&] {
            EXPECT_FALSE(SDL_IsTextInputActive());
            field->grab_text_focus();
        },
        [&] { EXPECT_TRUE(SDL_IsTextInputActive()); },
    });
}

// The system reports the pause twice, as a window event and as an app event. The game saves at each
// pause, and a phone waits half a second for that, so it must only react once.
TEST_F(PhoneTest, PauseAndReturnAreReportedOnce) {
    int away = 0, back = 0;
    tree().notice.connect(tree().root(), [&](Notice notice) {
        away += notice == Notice::APP_PAUSED;
        back += notice == Notice::APP_RESUMED;
    });
    auto window_tells = [](uint8_t what) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = what;
        SDL_PushEvent(&event);
    };
    window_tells(SDL_WINDOWEVENT_MINIMIZED);
    tell(SDL_APP_WILLENTERBACKGROUND);
    tell(SDL_APP_DIDENTERBACKGROUND);
    tell(SDL_APP_WILLENTERFOREGROUND);
    tell(SDL_APP_DIDENTERFOREGROUND);
    window_tells(SDL_WINDOWEVENT_RESTORED);
    play({[] {}});
    EXPECT_EQ(away, 1);
    EXPECT_EQ(back, 1);
}

// The key of the back button repeats while it is held. If each repetition counted, the menu would close, open and
// close again.
TEST_F(PhoneTest, HoldingTheBackButtonCountsOnce) {
    int back = 0;
    tree().notice.connect(tree().root(), [&](Notice notice) { back += notice == Notice::BACK; });
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym.scancode = SDL_SCANCODE_AC_BACK;
    for (int i = 0; i < 10; i++) {
        event.key.repeat = i > 0;
        SDL_PushEvent(&event);
    }
    play({[] {}});
    EXPECT_EQ(back, 1);
}

// If the phone is turned by 180 degrees, the notch is on the other side. The controls must be told, although the size
// of the screen stays the same.
TEST_F(PhoneTest, TurningThePhoneUpsideDownCountsAsASizeChange) {
    int changes = 0;
    tree().notice.connect(tree().root(), [&](Notice notice) { changes += notice == Notice::SIZE_CHANGED; });
    SDL_Event event{};
    event.type = SDL_DISPLAYEVENT;
    event.display.event = SDL_DISPLAYEVENT_ORIENTATION;
    event.display.data1 = SDL_ORIENTATION_LANDSCAPE_FLIPPED;
    SDL_PushEvent(&event);
    play({[] {}});
    EXPECT_EQ(changes, 1);
}

// The system waits for the app to end and would report it as frozen, so the app mustn't ask the player any more.
TEST_F(PhoneTest, AppSavesAndEndsWithoutAQuestionWhenTheSystemClosesIt) {
    int saved = 0, frames = 0;
    tree().notice.connect(tree().root(), [&](Notice notice) {
        saved += notice == Notice::APP_PAUSED;
        if (notice == Notice::CLOSE_ASKED)
            App::cancel_close();
    });
    play({
        [&] {
            tell(SDL_QUIT);
            tell(SDL_APP_TERMINATING);
        },
        [&] { frames++; },
        [&] { frames++; },
    });
    EXPECT_EQ(saved, 1);
    EXPECT_LE(frames, 1);
}

// Headphones are unplugged, or the sound server restarts. Sounds continue on the device that is available then.
TEST_F(PhoneTest, SoundContinuesOnAnotherDeviceWhenItsDeviceFails) {
    std::string heard = files::absolute("heard.raw");
    files::write("heard.raw", "");
    testing::internal::CaptureStderr();           // SDL prints a warning about the disk driver
    setenv("SDL_AUDIODRIVER", "disk", 1);         // the sound device is a file,
    setenv("SDL_DISKAUDIOFILE", "/dev/full", 1);  // and this one fails at once
    sound::init(false);
    setenv("SDL_DISKAUDIOFILE", heard.c_str(), 1);
    std::vector<std::function<void()>> wait(60, [&] {
        if (files::size(heard) > 0)
            App::quit();
    });
    play(wait);
    EXPECT_GT(files::size(heard), 0);
    sound::quit();
    testing::internal::GetCapturedStderr();
    unsetenv("SDL_AUDIODRIVER");
    unsetenv("SDL_DISKAUDIOFILE");
}

}  // namespace
