#pragma once
#include "engine/app/app.h"
#include "engine/controls/control.h"

#include <functional>
#include <string>
#include <vector>

// Plays an app that was started by hand (App::Options::by_hand) as a person would: with fingers,
// keys and eyes, yet frame by frame and faster than any person. Places are in base coordinates.
struct Driver {
    // Time. Between two pictures it goes by without drawing: draw_every 0 draws nothing at all.
    static int draw_every;
    static void wait(double seconds);
    static bool wait_until(const std::function<bool()>& come, double most_seconds);

    // Fingers.
    static bool by_mouse;                                                  // the first one is the mouse
    static bool hasty;                                                     // each tap comes twice within one frame, as after a hitch
    static void press(Vec2 at, int finger = 0);
    static void drag(Vec2 to, double seconds = 0.2, int finger = 0);       // a finger that is down
    static void release(int finger = 0);
    static void release_all();
    static void tap(Vec2 at, int finger = 0);
    static void tap_seen(Vec2 at);                                         // once he has had a look at what lies there
    static bool tap(const std::string& text, std::string& error);          // the control that shows it, likewise
    static void hover(Vec2 at);                                            // the mouse, no button held
    static void wheel(Vec2 at, double turns);

    // Keys, by place: "w", "left_shift".
    static void key_down(Id key);
    static void key_up(Id key);
    static void key(Id key);                                               // shortly
    static void type(const std::string& text);

    // Eyes.
    struct Shown {
        std::string text;
        Rect place;                     // as much of it as one sees; no size: scrolled away
        Ref<CanvasItem> item;           // none: written by something that is no control
    };
    static std::vector<Shown> texts();                                     // from top to bottom
    static bool sees(const std::string& text);                             // somewhere within a text
    static bool find(const std::string& text, Shown& shown);               // whole texts first, then parts; the last drawn of several
    static bool picture(const std::string& absolute_path);
    static std::string on_screen();                                        // all texts, a line each, for a report
};
