#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>

// A touch, mouse or keyboard event. The left mouse button counts as finger 0, so that code for touches also works with
// the mouse.
//
// Positions are in base coordinates, the unit of the user interface. In these units the screen is always at least 640
// wide and 360 high, whatever its resolution.
struct InputEvent {
    enum Kind : uint8_t { TOUCH_DOWN, TOUCH_MOVE, TOUCH_UP, TOUCH_CANCEL, MOUSE_MOVE, WHEEL, KEY_DOWN, KEY_UP, TEXT };

    Kind kind = TOUCH_DOWN;
    int finger = 0;
    Vec2 position;
    Vec2 relative;  // movement since the last event of this finger; for WHEEL, how far the wheel was turned
    bool from_mouse = false;
    // Names the key by its position: "w", "space" or "left_shift" is where a US keyboard has that key. The right mouse
    // button counts as a key, too: "mouse_right".
    Id key;
    std::string text;    // the typed characters, if `kind` is TEXT
    bool taken = false;  // set by take(), so that the event isn't passed on

    void take() { taken = true; }
    bool is_touch() const { return kind <= TOUCH_CANCEL; }
    bool pressed(Id what) const { return kind == KEY_DOWN && key == what; }
};
