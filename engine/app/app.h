#pragma once
#include "engine/input/input_event.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"

#include <functional>
#include <string>

// The window and the main loop. run() fills the empty node tree with the game, then repeats frames until quit() is
// called. Scripts and tests call step() instead, which runs a single frame.
class App {
public:
    struct Options {
        std::string title = "game";
        int width = 1280, height = 720;  // device pixels
        // Path of the mouse cursor's image, whose tip is at the upper left; empty: the system's cursor.
        std::string pointer;
        bool off_screen = false;   // no visible window; frames can be read back
        bool by_hand = false;      // time passes only through step(), and there is no sound
        bool no_graphics = false;  // draws nothing, but counts draw calls; see `Renderer::COUNTING`
        bool silent = false;
        uint64_t seed = 1;                  // with `by_hand`: seed for Random::seed_all()
        double unix_start = 1'700'000'000;  // with `by_hand`: the time at the start, in seconds since 1970
    };

    static bool start(const Options& options, std::string& error);  // on failure, `error` is a text for the player
    static void run(std::function<void()> fill_tree);               // returns after quit()
    static void quit();
    static bool quitting();
    static void stop();

    static void step(double seconds = Tree::TICK);  // runs one frame: ticks, layout, drawing
    static void input(InputEvent event);            // handles a touch, mouse or key event
    // Emits `Tree::notice`. After CLOSE_ASKED the app quits, unless a listener calls cancel_close().
    static void notice(Notice notice);
    static void cancel_close();
    static void resize(int width, int height);
    // For tests: replaces the graphics context with a new one, as a phone may do while the app is in the background.
    static void lose_graphics();
    static bool draws;     // false: step() draws nothing, which makes scripts faster
    static int frame_cap;  // maximum number of frames per second
    static double fps();   // frames per second, measured once a second
    static const Options& options();
};
