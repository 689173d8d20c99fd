#pragma once
#include "engine/input/input_event.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"

#include <functional>
#include <string>

// The window, the loop, and the way in for touches and keys. A game gives it a function that fills
// the empty tree. The same frame serves the player's window and the driver that plays without hands.
class App {
public:
    struct Options {
        std::string title = "game";
        int width = 1280, height = 720;             // device pixels
        std::string pointer;                        // picture of the mouse, its tip at the upper left; none: the system's
        bool off_screen = false;                    // no window: pictures are read back
        bool by_hand = false;                       // time passes only through step()
        bool no_graphics = false;                   // nothing is drawn, only counted
        bool silent = false;
        uint64_t seed = 1;                          // with by_hand: of all random draws,
        double unix_start = 1'700'000'000;          // and when it is
    };

    static bool start(const Options& options, std::string& error);     // error: a message that a player can act on
    static void run(std::function<void()> fill_tree);                  // until quit()
    static void quit();
    static bool quitting();
    static void stop();

    static void step(double seconds = Tree::TICK);  // one whole frame: ticks, steps, layout, drawing
    static void input(InputEvent event);            // through keys, tree, controls, in this order
    static void notice(Notice notice);              // to all who listen; after CLOSE_ASKED the app quits,
    static void stay();                             // unless one of them says this
    static void resize(int width, int height);
    static void lose_graphics();                    // and get new ones, as a phone may do while the app is out of sight
    static bool draws;                              // false: frames without a picture, for speed
    static int frame_cap;                           // pictures a second
    static double fps();                            // of the last second
    static const Options& options();
};
