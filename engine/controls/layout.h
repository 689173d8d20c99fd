#pragma once
#include "engine/controls/control.h"

// Updates the positions and sizes of all controls, and sends them pointer and key events.
class Layout {
public:
    // Updates the layout. App::step() calls it before drawing. Code that needs sizes earlier may call it, too.
    static void update();
    static Control* control_at(Vec2 screen);  // the topmost control at this point that gets pointer events, or null

    // Passes a touch or mouse event on to the controls. Only one finger at a time can press controls.
    static void handle_pointer(InputEvent& event);
    static void handle_key(InputEvent& event);

    // The control that gets a touch at this point, or null. A thumb can be wider than a button is high. So a touch that
    // hits no touchable control usually goes to the nearest one in the same panel or list, if that is less than
    // FINGER_REACH away.
    static Control* touch_target(Vec2 screen);
    static constexpr double FINGER_REACH = 12;  // px

    // The guard against accidental presses:
    // - For GUARD_MS after start_guard(), controls ignore presses, because the player can't have seen them yet.
    // - Taps on one point that follow each other within GUARD_MS are meant for the control that was there at the first
    //   tap. A control that has replaced it ignores them for about 0.6 s, unless it is a button with the same text.
    static constexpr int GUARD_MS = 200;
    static void start_guard();    // call it when something new appears on the screen
    static bool guard_is_over();  // the last start_guard() was at least GUARD_MS ago
    // Call it when a press begins, with the control under the finger, or null if the press hits the game world, which
    // lies below all controls. Returns false if the press must be ignored.
    static bool accept_press(Control* control, Vec2 screen);
    static bool would_accept_press(Vec2 screen);  // what accept_press() would return for a touch at this point

    static Control* hovered();  // the control that was under the mouse when it last moved, or null
    static Control* text_focus();
    static void reset();

private:
    friend class Control;
    static void _queue(Control* top);
    static void _unqueue(Control* top);
    static void _wheel(InputEvent& event);
    static bool _let_other_finger_press(Vec2 next);
    static void _begin_press(InputEvent& event);
    static void _continue_press(InputEvent& event);
    static void _send(Control* to, PointerEvent::Kind kind, Vec2 screen, Vec2 moved, bool& taken);
    static void _cancel_stopped_presses();
    static void _follow_mouse();
    static void _forget_pointer();
};
