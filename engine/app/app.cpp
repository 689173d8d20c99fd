#include "engine/app/app.h"

#include "engine/app/device.h"
#include "engine/app/log.h"
#include "engine/canvas/renderer.h"
#include "engine/controls/control.h"
#include "engine/controls/layout.h"
#include "engine/files/files.h"
#include "engine/input/keys.h"
#include "engine/sound/sound.h"
#include "engine/values/random.h"

#include <SDL.h>

#include <clocale>
#include <csignal>
#include <cstdlib>
#include <random>
#include <thread>
#include <unordered_map>

bool App::draws = true;
int App::frame_cap = 60;

namespace {

App::Options app_options;
SDL_Window* window = nullptr;
SDL_GLContext context = nullptr;
bool quit_requested = false, close_cancelled = false;
bool minimised = false;
volatile std::sig_atomic_t terminal_closed = 0;  // set when the terminal that started the game closes

std::unordered_map<int, Vec2> fingers;  // positions of fingers on the screen and of the pressed mouse, by finger number
std::unordered_map<SDL_FingerID, int> finger_numbers;
constexpr int MOUSE = 0;  // finger number of the mouse

bool materials_pending = true;  // false once all shaders of `Material::early` are compiled

double counted_seconds = 0, counted_frames = 0, measured_fps = 60;
int display_rate = 60;  // Hz

// Requests a refresh rate that is a multiple of 60 Hz, if the display has one for its current resolution. At 60 frames
// a second, each frame is then visible for the same time.
void choose_refresh_rate() {
    SDL_DisplayMode now, mode, best{};
    int display = SDL_GetWindowDisplayIndex(window);
    if (SDL_GetCurrentDisplayMode(display, &now) != 0)
        return;
    display_rate = now.refresh_rate;
    if (now.refresh_rate % 60 == 0)
        return;
    for (int i = 0; i < SDL_GetNumDisplayModes(display); i++)
        if (SDL_GetDisplayMode(display, i, &mode) == 0 && mode.w == now.w && mode.h == now.h &&
            mode.refresh_rate % 60 == 0 && mode.refresh_rate > best.refresh_rate)
            best = mode;
    if (best.refresh_rate)
        SDL_SetWindowDisplayMode(window, &best);
}

bool open_window(std::string& error) {
    Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI | (app_options.off_screen ? 0 : SDL_WINDOW_RESIZABLE);
    window = SDL_CreateWindow(app_options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                              app_options.width, app_options.height, flags);
    if (window && !context)
        context = SDL_GL_CreateContext(window);
    if (!window || !context || SDL_GL_MakeCurrent(window, context) != 0) {
        error = std::string("无法打开画面：需要支持 OpenGL ES 3.0 的显卡驱动。\n（") + SDL_GetError() + "）";
        return false;
    }
    if (!app_options.off_screen)
        choose_refresh_rate();
    SDL_GL_SetSwapInterval(app_options.off_screen || app_options.by_hand ? 0 : 1);
    return true;
}

// Sets the mouse cursor. It is drawn at twice the size of its image, like the whole game in a window of 1280 x 720.
void show_pointer() {
    Image small = Image::load(app_options.pointer), large(small.width() * 2, small.height() * 2);
    for (int y = 0; y < large.height(); y++)
        for (int x = 0; x < large.width(); x++)
            large.set(x, y, small.at(x / 2, y / 2));
    if (large.empty())
        return;
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(large.bytes(), large.width(), large.height(), 32,
                                                              large.width() * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetCursor(SDL_CreateColorCursor(surface, 2, 2));  // SDL frees the cursor at the end
    SDL_FreeSurface(surface);
}

bool start_graphics(std::string& error) {
    if (app_options.off_screen) {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // Ctrl+C ends the process at once
    }
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    // Without a display, SDL falls back to a driver whose window is invisible. That is an error, unless it was asked
    // for.
    bool asked_for = app_options.off_screen || SDL_GetHint(SDL_HINT_VIDEODRIVER);
    bool works = SDL_Init(SDL_INIT_VIDEO) == 0;
    std::string found = works ? SDL_GetCurrentVideoDriver() : SDL_GetError();
    if (!works || (!asked_for && (found == "offscreen" || found == "dummy"))) {
        error = "无法打开窗口：没有可用的显示器。\n（" + found + "）";
        return false;
    }
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    return open_window(error);
}

void update_screen_size() {
    int width = app_options.width, height = app_options.height;
    if (window)
        SDL_GL_GetDrawableSize(window, &width, &height);
    Renderer::get().set_screen(width, height);
}

// Starts the renderer again in a new graphics context. All that the old context held is lost.
void restart_renderer() {
    context = SDL_GL_GetCurrentContext();
    std::string error;
    if (!Renderer::get().restart(error)) {
        Log::error(error);  // without graphics the game can't be played
        App::notice(Notice::CLOSE_ASKED);
        App::quit();
    }
    materials_pending = true;
}

// Names a key by its position, such as "left_shift" or "w", so that the same four keys move the hero on every keyboard.
Id key_name(SDL_Scancode code) {
    static std::unordered_map<int, Id> names;
    auto [entry, is_new] = names.try_emplace(code);
    if (is_new) {
        std::string name = SDL_GetScancodeName(code);
        for (char& letter : name)
            letter = letter == ' ' ? '_' : char(std::tolower(letter));
        entry->second = name;
    }
    return entry->second;
}

Vec2 to_base(double x, double y) {
    int width = 1, height = 1, device_width = 1, device_height = 1;
    SDL_GetWindowSize(window, &width, &height);
    SDL_GL_GetDrawableSize(window, &device_width, &device_height);
    return Renderer::get().to_base({x * device_width / width, y * device_height / height});
}

SDL_Rect to_window(Rect base) {
    Vec2 one = to_base(1, 1);
    return {int(base.position.x / one.x), int(base.position.y / one.y), int(base.size.x / one.x),
            int(base.size.y / one.y)};
}

void finger_event(const SDL_TouchFingerEvent& event) {
    auto found = finger_numbers.find(event.fingerId);
    if (event.type == SDL_FINGERDOWN && found == finger_numbers.end()) {
        int number = 0;
        while (std::any_of(finger_numbers.begin(), finger_numbers.end(),
                           [&](auto& entry) { return entry.second == number; }))
            number++;
        found = finger_numbers.emplace(event.fingerId, number).first;
    }
    if (found == finger_numbers.end())
        return;
    int width = 1, height = 1;
    SDL_GetWindowSize(window, &width, &height);
    int number = found->second;
    InputEvent::Kind kind = event.type == SDL_FINGERDOWN ? InputEvent::TOUCH_DOWN : InputEvent::TOUCH_MOVE;
    if (event.type == SDL_FINGERUP) {
        kind = InputEvent::TOUCH_UP;
        finger_numbers.erase(found);
    }
    App::input({.kind = kind, .finger = number, .position = to_base(event.x * width, event.y * height)});
}

void mouse_event(InputEvent::Kind kind, double x, double y) {
    App::input({.kind = kind, .finger = MOUSE, .position = to_base(x, y), .from_mouse = true});
}

void key_event(const SDL_KeyboardEvent& event) {
    if (event.keysym.scancode == SDL_SCANCODE_AC_BACK) {
        if (event.type == SDL_KEYDOWN && !event.repeat)
            App::notice(Notice::BACK);
        return;
    }
    InputEvent key{.kind = event.type == SDL_KEYDOWN ? InputEvent::KEY_DOWN : InputEvent::KEY_UP,
                   .key = key_name(event.keysym.scancode)};
    if (event.repeat)
        Layout::handle_key(key);  // only text fields use repeated keys
    else
        App::input(key);
}

// On a phone, both the window and the system report that the app goes to the background or comes back. Only the first
// of these two reports counts.
void pause_app() {
    if (!std::exchange(minimised, true))
        App::notice(Notice::APP_PAUSED);
}
void resume_app() {
    if (std::exchange(minimised, false))
        App::notice(Notice::APP_RESUMED);
}

void window_event(const SDL_WindowEvent& event) {
    switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
        update_screen_size();
        App::notice(Notice::SIZE_CHANGED);
        break;
    case SDL_WINDOWEVENT_EXPOSED: update_screen_size(); break;  // everything must be drawn again
    case SDL_WINDOWEVENT_MINIMIZED: pause_app(); break;
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED: resume_app(); break;
    case SDL_WINDOWEVENT_FOCUS_LOST: App::notice(Notice::FOCUS_LOST); break;
    case SDL_WINDOWEVENT_FOCUS_GAINED: App::notice(Notice::FOCUS_GAINED); break;
    }
}

// Switches text input on while a text field has the focus. Otherwise it is off, because an input method could take
// W as the beginning of a Chinese word instead of moving the hero. The system is told where the field is: desktops
// show the input method's suggestions beside it, and phones keep it clear of the on-screen keyboard.
void update_text_input() {
    static Ref<Control> last;
    Ref<Control> field = Layout::text_focus();
    bool writes = SDL_IsTextInputActive();
    if (field && field == last && !writes) {  // the player has put the keyboard away
        field->release_text_focus();
        field = nullptr;
    }
    if (field && (field != last || !writes)) {
        SDL_Rect place = to_window(field->screen_rect());
        SDL_SetTextInputRect(&place);
        SDL_StartTextInput();
    } else if (!field && writes) {
        SDL_StopTextInput();
    }
    last = field;
}

void handle_events() {
    if (terminal_closed) {
        terminal_closed = 0;
        App::notice(Notice::CLOSE_ASKED);
    }
    update_text_input();
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
        case SDL_QUIT: App::notice(Notice::CLOSE_ASKED); break;
        case SDL_APP_TERMINATING:  // the system is ending the app, so the game saves without asking the player
            App::notice(Notice::APP_PAUSED);
            App::quit();
            break;
        case SDL_APP_WILLENTERBACKGROUND: pause_app(); break;
        case SDL_APP_DIDENTERFOREGROUND:
            update_screen_size();  // the window may be new: draw everything again
            resume_app();
            break;
        case SDL_RENDER_DEVICE_RESET: restart_renderer(); break;  // the phone took the graphics context away
        case SDL_AUDIODEVICEREMOVED:
        case SDL_AUDIODEVICEADDED: sound::follow_device(); break;
        case SDL_DISPLAYEVENT:
            if (event.display.event == SDL_DISPLAYEVENT_ORIENTATION)
                App::notice(Notice::SIZE_CHANGED);  // the notch may now be on the other side
            break;
        case SDL_WINDOWEVENT: window_event(event.window); break;
        case SDL_FINGERDOWN:
        case SDL_FINGERUP:
        case SDL_FINGERMOTION: finger_event(event.tfinger); break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT)
                mouse_event(event.type == SDL_MOUSEBUTTONDOWN ? InputEvent::TOUCH_DOWN : InputEvent::TOUCH_UP,
                            event.button.x, event.button.y);
            else if (event.button.button == SDL_BUTTON_RIGHT)
                App::input({.kind = event.type == SDL_MOUSEBUTTONDOWN ? InputEvent::KEY_DOWN : InputEvent::KEY_UP,
                            .key = "mouse_right"});
            break;
        case SDL_MOUSEMOTION:
            mouse_event(event.motion.state & SDL_BUTTON_LMASK ? InputEvent::TOUCH_MOVE : InputEvent::MOUSE_MOVE,
                        event.motion.x, event.motion.y);
            break;
        case SDL_MOUSEWHEEL: {
            int x = 0, y = 0;
            SDL_GetMouseState(&x, &y);
            App::input({.kind = InputEvent::WHEEL,
                        .position = to_base(x, y),
                        .relative = {event.wheel.preciseX, event.wheel.preciseY},
                        .from_mouse = true});
            break;
        }
        case SDL_KEYDOWN:
        case SDL_KEYUP: key_event(event.key); break;
        case SDL_TEXTINPUT: App::input({.kind = InputEvent::TEXT, .text = event.text.text}); break;
        }
    }
}

// Releases all keys and fingers, because an inactive window doesn't get the events of their release.
void release_all_input() {
    Keys::release_all();
    for (auto [finger, place] : std::unordered_map(fingers))
        App::input({.kind = InputEvent::TOUCH_CANCEL, .finger = finger, .position = place});
    finger_numbers.clear();
}

double now() { return double(SDL_GetPerformanceCounter()) / double(SDL_GetPerformanceFrequency()); }

}  // namespace

const App::Options& App::options() { return app_options; }
double App::fps() { return measured_fps; }

bool App::start(const Options& options, std::string& error) {
    Device::grow_heap_in_large_steps();
    app_options = options;
    quit_requested = minimised = false;
    draws = true;
    if (options.by_hand) {
        Clock::simulate(options.unix_start);
        Random::seed_all(options.seed);
    } else {
        Random::seed_all(std::random_device()());  // different each time
    }
    bool played = !options.off_screen && !options.by_hand;  // a person plays, not a script
    bool first = !played || files::claim_user_folder();
    if (!first)
        error = "游戏已经开着了。\n两个一起开会互相盖掉存档，先关掉另一个。";
    if (!first || (!options.no_graphics && !start_graphics(error)) ||
        !Renderer::get().start(options.no_graphics ? Renderer::COUNTING : Renderer::GRAPHICS, error)) {
        if (played) {
            std::setlocale(LC_ALL, "");
            if (MB_CUR_MAX < 4)  // not UTF-8: the box couldn't show Chinese text
                setenv("LC_ALL", "C.UTF-8", 1);
            SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, options.title.c_str(), error.c_str(), nullptr);
        }
        stop();
        return false;
    }
    if (played)
        show_pointer();
    update_screen_size();
    sound::init(options.silent || options.by_hand);
    return true;
}

void App::stop() {
    tree().reset();
    Layout::reset();
    Keys::reset();
    fingers.clear();
    finger_numbers.clear();
    sound::quit();
    if (Renderer::get().running())
        Renderer::get().stop();
    if (context)
        SDL_GL_DeleteContext(context);
    if (window)
        SDL_DestroyWindow(window);
    context = nullptr;
    window = nullptr;
    SDL_Quit();
}

void App::run(std::function<void()> fill_tree) {
    struct sigaction hang_up {};
    // If SIGHUP is already ignored, for example because of `nohup`, the game goes on when the terminal is closed.
    if (sigaction(SIGHUP, nullptr, &hang_up) == 0 && hang_up.sa_handler == SIG_DFL)
        std::signal(SIGHUP, [](int) { terminal_closed = 1; });
    // With the default handler, the game would die without saving when it writes to the log after the program that
    // reads the log has ended.
    std::signal(SIGPIPE, [](int) {});
    fill_tree();
    materials_pending = true;
    double last = now(), next = last, owed = 0;
    while (!quitting()) {
        handle_events();
        if (minimised) {  // stops the game and its sounds while the app is in the background
            sound::pause(true);
            for (; minimised && !quitting(); handle_events())
                SDL_WaitEventTimeout(nullptr, 100);
            sound::pause(false);
            last = now();
            continue;
        }
        double time = now();
        owed += time - std::exchange(last, time);
        // Rounds the time to whole ticks, unless it is less than half a tick, and carries the difference over to the
        // next frame. Otherwise movement could stutter.
        double ticks = std::round(owed / Tree::TICK), passed = ticks >= 1 ? ticks * Tree::TICK : std::max(owed, 0.0);
        owed -= passed;
        step(passed);
        materials_pending = materials_pending && Renderer::get().compile_next_shader();
        // If the display refreshes no faster than `frame_cap`, vsync sets the pace. The game then sleeps 1 % less than
        // a frame lasts; otherwise clock drift could drop a frame every few seconds.
        double haste = display_rate <= frame_cap ? 0.99 : 1;
        next = std::max(next + haste / std::max(frame_cap, 1), now());
        std::this_thread::sleep_for(std::chrono::duration<double>(next - now()));
    }
}

void App::quit() { quit_requested = true; }
bool App::quitting() { return quit_requested; }

void App::step(double seconds) {
    if (Clock::is_simulated())
        Clock::advance(seconds);
    tree().advance(seconds);
    sound::step(seconds);
    Layout::update();
    if (draws) {
        // Off screen there is no vsync to wait for. Without finish(), undrawn frames would pile up in memory.
        if (Renderer::get().draw() && window)
            app_options.off_screen ? Renderer::get().finish() : SDL_GL_SwapWindow(window);
    }
    counted_seconds += seconds;
    counted_frames++;
    if (counted_seconds >= 1) {
        measured_fps = counted_frames / counted_seconds;
        counted_seconds = counted_frames = 0;
    }
}

void App::input(InputEvent event) {
    if (event.is_touch()) {
        auto place = fingers.find(event.finger);
        if (event.kind == InputEvent::TOUCH_DOWN)
            fingers[event.finger] = event.position;
        else if (place == fingers.end())
            return;  // this finger isn't down
        else
            event.relative = event.position - std::exchange(place->second, event.position);
        if (event.kind == InputEvent::TOUCH_UP || event.kind == InputEvent::TOUCH_CANCEL)
            fingers.erase(event.finger);
    }
    if (event.kind >= InputEvent::KEY_DOWN && Layout::text_focus()) {
        Layout::handle_key(event);  // a typed letter mustn't also move the hero
        if (event.taken)
            return;
    }
    Keys::handle(event);
    tree().input(event);
    if (event.pressed("escape") && !event.taken)
        return notice(Notice::BACK);  // like the back button of a phone

    bool ends_touch = event.kind == InputEvent::TOUCH_UP || event.kind == InputEvent::TOUCH_CANCEL;
    if (event.kind >= InputEvent::KEY_DOWN) {
        if (!event.taken)
            Layout::handle_key(event);
    } else if (!event.taken) {
        Layout::handle_pointer(event);
    } else if (ends_touch) {  // a node took the event, so a press that began on a control is cancelled
        event.kind = InputEvent::TOUCH_CANCEL;
        event.taken = false;
        Layout::handle_pointer(event);
    }
}

void App::notice(Notice notice) {
    if (notice == Notice::APP_PAUSED || notice == Notice::FOCUS_LOST)
        release_all_input();
    close_cancelled = false;
    tree().notice.emit(notice);
    if (notice == Notice::CLOSE_ASKED && !close_cancelled)
        quit();
}

void App::cancel_close() { close_cancelled = true; }

void App::lose_graphics() {
    if (!context)
        return;
    SDL_GLContext old = context;
    SDL_GL_MakeCurrent(window, SDL_GL_CreateContext(window));
    SDL_GL_DeleteContext(old);
    restart_renderer();
}

void App::resize(int width, int height) {
    app_options.width = width;
    app_options.height = height;
    if (window && app_options.off_screen) {  // an off-screen window can't change its size
        SDL_Window* old = window;
        std::string error;
        if (!open_window(error))
            Log::error(error);
        // The old window is destroyed last. If there were no other, SDL would also destroy the graphics context.
        SDL_DestroyWindow(old);
    } else if (window) {
        SDL_SetWindowSize(window, width, height);
    }
    update_screen_size();
    notice(Notice::SIZE_CHANGED);
}
