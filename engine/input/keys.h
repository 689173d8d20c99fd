#pragma once
#include "engine/input/input_event.h"

#include <vector>

// The player's actions, such as "attack", and the keys that trigger them.
struct Keys {
    // Adds an action. Does nothing if it exists already. Keys are named as in `InputEvent::key`.
    static void define(Id action, std::vector<Id> keys);
    static bool has(Id action);
    static const std::vector<Id>& keys(Id action);
    static bool held(Id action);                               // true if one of the action's keys is down
    static bool triggers(const InputEvent& event, Id action);  // true if the event presses one of the action's keys
    static double axis(Id negative, Id positive);              // -1, 0 or 1, depending on which of the actions are held
    static Vec2 vector(Id left, Id right, Id up, Id down);     // the same for two axes; its length is at most 1
    static bool used_last();    // true if the last press came from the keyboard or the mouse, not from a finger
    static void release_all();  // called when the window becomes inactive, because it then gets no release events
    static void handle(const InputEvent& event);  // called by App::input() before the nodes get the event
    static void reset();
};
