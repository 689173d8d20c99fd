#pragma once
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>

// A touch, a move of the mouse, a key. The left mouse button comes as a touch of finger 0, so
// that whoever understands fingers understands the mouse. Places are in base coordinates: the
// screen is at least 640 x 360 of them, whatever the window.
struct InputEvent {
    enum Kind : uint8_t { TOUCH_DOWN, TOUCH_MOVE, TOUCH_UP, TOUCH_CANCEL, MOUSE_MOVE, WHEEL, KEY_DOWN, KEY_UP, TEXT };

    Kind kind = TOUCH_DOWN;
    int finger = 0;
    Vec2 position;
    Vec2 relative;             // moved since the last event of this finger; of a wheel: the turns
    bool from_mouse = false;
    Id key;                    // by its place on the keyboard: "w", "space", "escape", "left_shift", "f1"
    std::string text;          // typed characters
    bool taken = false;        // nobody else gets it

    void take() { taken = true; }
    bool is_touch() const { return kind <= TOUCH_CANCEL; }
    bool pressed(Id what) const { return kind == KEY_DOWN && key == what; }
};
