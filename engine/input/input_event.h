#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>

// A touch, mouse or keyboard event. The left mouse button counts as finger 0, so that code for touches also
// works with the mouse.
//
// Positions are in base coordinates, the unit of the user interface: the screen is always at least 640 x 360
// large, whatever its resolution.
struct InputEvent {
    enum Kind : uint8_t { TOUCH_DOWN, TOUCH_MOVE, TOUCH_UP, TOUCH_CANCEL, MOUSE_MOVE, WHEEL, KEY_DOWN, KEY_UP, TEXT };

    Kind kind = TOUCH_DOWN;
    int finger = 0;
    Vec2 position;
    Vec2 relative;  // moved since the finger's last event; for the wheel: its turns
    bool from_mouse = false;
    Id key;              // named by its position on the keyboard: "w", "space", "escape", "left_shift", "f1"
    std::string text;    // typed characters
    bool taken = false;  // handled: no other code gets it

    void take() { taken = true; }
    bool is_touch() const { return kind <= TOUCH_CANCEL; }
    bool pressed(Id what) const { return kind == KEY_DOWN && key == what; }
};
