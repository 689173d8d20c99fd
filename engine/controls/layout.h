#pragma once
#include "engine/controls/control.h"

// Brings places and sizes up to date and leads the pointer to the controls.
class Layout {
public:
    static void settle();                           // at the end of each frame; code that needs sizes at once may call it
    static void pointer(InputEvent& event);         // what the router left; one finger presses at a time
    static void key(InputEvent& event);
    static Control* at(Vec2 screen);                // the control that would get a press there
    // A thumb is 9 mm wide and most buttons are lower: what lands on bare ground means the nearest
    // touchable control of that panel or list, if it is as near as this.
    static constexpr double BLUNT = 12;             // px
    static Control* meant(Vec2 screen);             // that one, or who would get the press
    // Nobody means what he can't have seen yet, and whoever taps quickly on one place means what lay there at first, until
    // he has had a good look at what lies there now. No control hears of any other press: it would answer a question that
    // nobody has read. What lies below them all asks, as none, when a press begins there.
    static constexpr int QUICK = 200;               // ms from letting go to pressing; who taps in his own time takes longer
    static bool begins(Control* there, Vec2 screen);          // and counts?
    static bool ready(Vec2 screen);                 // would a press count there now?
    static void wants_a_look();                     // by whatever comes over the screen
    static bool seen();                             // what came last, for long enough
    static Control* hovered();                      // under the mouse; none for fingers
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
