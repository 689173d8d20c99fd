#pragma once
#include "engine/input/input_event.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"

#include <functional>
#include <string>

// The window, the main loop and the entry point for input. The game passes a function to run() that fills the
// empty tree. Scripts and tests call step() themselves and so run the same frames as a player.
class App {
public:
    struct Options {
        std::string title = "game";
        int width = 1280, height = 720;  // device pixels
        // Image of the mouse cursor, with its tip at the upper left; empty: the system's cursor.
        std::string pointer;
        bool off_screen = false;   // no visible window; frames can be read back
        bool by_hand = false;      // time passes only through step()
        bool no_graphics = false;  // draws nothing, but counts draw calls; see `Renderer::COUNTING`
        bool silent = false;
        uint64_t seed = 1;                  // with by_hand: seed of all random generators
        double unix_start = 1'700'000'000;  // with by_hand: the time at the start, in seconds since 1970
    };

    static bool start(const Options& options, std::string& error);  // error: a message for the player
    static void run(std::function<void()> fill_tree);               // returns after quit()
    static void quit();
    static bool quitting();
    static void stop();

    static void step(double seconds = Tree::TICK);  // runs one frame: ticks, layout, drawing
    static void input(InputEvent event);            // passes an event to the keys, the tree and the controls
    static void notice(Notice notice);              // emits `Tree::notice`; after CLOSE_ASKED the app then quits
    static void cancel_close();                     // a listener of CLOSE_ASKED calls it to keep the app running
    static void resize(int width, int height);
    // For tests: replaces the graphics context with a new one, as a phone may do while the app is in the background.
    static void lose_graphics();
    static bool draws;     // false: step() draws nothing, which makes scripts faster
    static int frame_cap;  // most frames drawn in a second
    static double fps();   // frames drawn in the last second
    static const Options& options();
};
