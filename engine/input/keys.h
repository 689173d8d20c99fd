#pragma once
#include "engine/input/input_event.h"

#include <vector>

// Keys by name of what they do. An action that exists isn't overwritten by define().
struct Keys {
    static void define(Id action, std::vector<Id> keys);      // keys by place: "w", "space"
    static bool has(Id action);
    static const std::vector<Id>& keys(Id action);
    static bool held(Id action);
    static bool is(const InputEvent& event, Id action);       // does this event press one of its keys?
    static double axis(Id negative, Id positive);              // -1 to 1
    static Vec2 vector(Id left, Id right, Id up, Id down);     // never longer than 1
    static bool at_hand();                                     // whoever plays clicked or typed last, and touched nothing
    static void release_all();                                 // the window lost its focus
    static void handle(const InputEvent& event);               // by the app, first of all
    static void reset();
};
