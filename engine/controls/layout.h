#pragma once
#include "engine/controls/control.h"

// Updates the positions and sizes of all controls, and sends them pointer and key events.
class Layout {
public:
    // Updates the layout. Called at the end of each frame, and by code that needs sizes earlier.
    static void settle();
    // Sends on a touch or mouse event that no node has taken in `_input`. Only one finger at a time can press controls.
    static void pointer(InputEvent& event);
    static void key(InputEvent& event);
    static Control* at(Vec2 screen);  // the control at this point, or null
    // A thumb is 9 mm wide, which is more than the height of most buttons. So a touch that hits no touchable
    // control is given to the nearest one in the same panel or list, if that is no farther away than this.
    static constexpr double BLUNT = 12;  // px
    static Control* meant(Vec2 screen);  // the control to which a touch at this point is given, or null
    // Protection against accidental presses. After something new has come over the screen, controls ignore presses for
    // QUICK ms, because the player can't have seen them yet. During quick taps on one point, only the control that was
    // there at the first tap is pressed; one that has replaced it is ignored until the player has had time to look at
    // it. The game world, which lies below all controls, calls begins() with null.
    static constexpr int QUICK = 200;  // ms between two taps; a later one is a new decision
    // Call it when a press begins. Returns false if the press must be ignored.
    static bool begins(Control* there, Vec2 screen);
    static bool ready(Vec2 screen);  // would a press here count now?
    static void wants_a_look();      // call it when something new comes over the screen
    static bool seen();              // nothing new has come over the screen for QUICK ms
    static Control* hovered();       // the control under the mouse, or null
    static Control* text_focus();
    static void reset();

private:
    friend class Control;
    static void _list(Control* top);
    static void _unlist(Control* top);
    static void _wheel(InputEvent& event);
    static bool _give_way(Vec2 next);
    static void _begin_press(InputEvent& event);
    static void _go_on_with_press(InputEvent& event);
    static void _send(Control* to, PointerEvent::Kind kind, Vec2 screen, Vec2 moved, bool& taken);
    static void _drop_stopped();
    static void _follow_mouse();
    static void _forget_pointer();
};
