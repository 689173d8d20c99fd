#pragma once
#include "engine/app/app.h"
#include "engine/controls/control.h"

#include <functional>
#include <string>
#include <vector>

// Plays the app as a person would: it touches the screen, presses keys and reads the visible texts. The app
// must be started with `App::Options::by_hand`; it then runs frame by frame and can be faster than real time.
// Positions are in base coordinates.
struct Driver {
    // Time.
    static int draw_every;  // 10: only every tenth frame is drawn; 0: none
    static void wait(double seconds);
    // Runs frames until `condition` returns true. Returns false after `max_seconds`, or if the app quits.
    static bool wait_until(const std::function<bool()>& condition, double max_seconds);

    // Touches.
    static bool by_mouse;     // finger 0 acts as the mouse
    static bool double_taps;  // tap() taps twice within one frame, as can happen when a frame takes long
    static void press(Vec2 at, int finger = 0);
    static void drag(Vec2 to, double seconds = 0.2, int finger = 0);  // moves a finger that is down
    static void release(int finger = 0);
    static void release_all();
    static void tap(Vec2 at, int finger = 0);
    // Like tap(), but first waits up to 2 s until the control at this point accepts presses: see Layout::start_guard().
    static void tap_when_ready(Vec2 at);
    // Taps a text on the screen, as tap_when_ready() does, and scrolls to it if necessary. On failure, returns false
    // and sets `error`.
    static bool tap(const std::string& text, std::string& error);
    static void hover(Vec2 at);  // moves the mouse without a button held
    static void wheel(Vec2 at, double turns);

    // Keys, named by their position on the keyboard: "w", "left_shift".
    static void key_down(Id key);
    static void key_up(Id key);
    static void key(Id key);  // presses and releases a key
    static void type(const std::string& text);

    // What is on the screen.
    struct ShownText {
        std::string text;
        Rect place;            // the visible part; empty if scrolled out of sight
        Ref<CanvasItem> item;  // the label, button, rich text or text field with this text; null for other texts
    };
    static std::vector<ShownText> texts();      // from top to bottom, also those scrolled out of sight
    static bool sees(const std::string& text);  // true if `text` is part of a visible text
    // Finds a text on the screen that contains `text`. If there are several, it prefers one that is equal to `text`,
    // then a visible one. Returns false if there is none.
    static bool find(const std::string& text, ShownText& shown);
    static bool save_screenshot(const std::string& absolute_path);
    static std::string describe_screen();  // all texts, one a line, with the positions of the visible ones
};
