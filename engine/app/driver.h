#pragma once
#include "engine/app/app.h"
#include "engine/controls/control.h"

#include <functional>
#include <string>
#include <vector>

// Plays the app as a person would: it touches the screen, presses keys and reads the visible texts. The app
// must be started with `App::Options::by_hand`; it then runs frame by frame and faster than real time.
// Positions are in base coordinates.
struct Driver {
    // Time. Only every `draw_every`-th frame is drawn; with 0, none.
    static int draw_every;
    static void wait(double seconds);
    static bool wait_until(const std::function<bool()>& come, double most_seconds);  // false: `come` stayed false

    // Touches.
    static bool by_mouse;  // finger 0 acts as the mouse
    // Sends each tap twice within one frame, as happens after a stutter.
    static bool double_taps;
    static void press(Vec2 at, int finger = 0);
    static void drag(Vec2 to, double seconds = 0.2, int finger = 0);  // moves a finger that is down
    static void release(int finger = 0);
    static void release_all();
    static void tap(Vec2 at, int finger = 0);
    // Like tap(), but first waits until controls accept presses at this point, see Layout::would_accept_press().
    static void tap_when_ready(Vec2 at);
    static bool tap(const std::string& text, std::string& error);  // tap_when_ready() on the control with this text
    static void hover(Vec2 at);                                    // moves the mouse without a button held
    static void wheel(Vec2 at, double turns);

    // Keys, named by their position on the keyboard: "w", "left_shift".
    static void key_down(Id key);
    static void key_up(Id key);
    static void key(Id key);  // presses and releases it
    static void type(const std::string& text);

    // What is on the screen.
    struct ShownText {
        std::string text;
        Rect place;            // the visible part; empty if scrolled out of sight
        Ref<CanvasItem> item;  // null if the text doesn't belong to a control
    };
    static std::vector<ShownText> texts();      // by upper edge, also those out of sight
    static bool sees(const std::string& text);  // is it in any visible text?
    // Prefers a text that matches completely, then a visible one, then the one that is drawn last.
    static bool find(const std::string& text, ShownText& shown);
    static bool save_screenshot(const std::string& absolute_path);  // saves a screenshot
    static std::string describe_screen();                           // all texts with their positions, one a line
};
