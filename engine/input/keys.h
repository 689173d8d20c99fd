#pragma once
#include "engine/input/input_event.h"

#include <vector>

// The player's actions, such as "attack", and the keys that trigger them. define() doesn't change an action that
// already exists.
struct Keys {
    static void define(Id action, std::vector<Id> keys);  // keys are named by position: "w", "space"
    static bool has(Id action);
    static const std::vector<Id>& keys(Id action);
    static bool held(Id action);                               // one of its keys is down
    static bool triggers(const InputEvent& event, Id action);  // does this event press one of the action's keys?
    static double axis(Id negative, Id positive);              // -1 to 1
    static Vec2 vector(Id left, Id right, Id up, Id down);     // never longer than 1
    static bool used_last();                                   // the last press came from a mouse or keyboard
    static void release_all();                                 // for an inactive window, which gets no release events
    static void handle(const InputEvent& event);               // called by the app before the nodes get the event
    static void reset();
};
