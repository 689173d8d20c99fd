#pragma once
#include "engine/controls/control.h"

// Brings places and sizes up to date and leads the pointer to the controls.
class Layout {
public:
    static void settle();                           // at the end of each frame; code that needs sizes at once may call it
    static void pointer(InputEvent& event);         // what the router left, for one finger at a time
    static void key(InputEvent& event);
    static Control* at(Vec2 screen);                // the control that would get a press there
    // A thumb is 9 mm wide and most buttons are lower: what lands on bare ground means the nearest
    // touchable control of that panel or list, if it is as near as this.
    static constexpr double BLUNT = 12;             // px
    static Control* meant(Vec2 screen);             // that one, or who would get the press
    // The second half of a double tap isn't meant for another button that has come to lie there: it would
    // answer a question that nobody has read. Whatever a tap closes or turns tells so, and a button asks before
    // a press counts. What lies below all controls asks without one, and only minds what a button closed.
    static void clicked(Control* control, Vec2 screen, const std::string& text = "");
    static void struck(Vec2 screen);                // by whoever fights: he taps on for longer, without looking
    static bool second_half(Vec2 screen, const Control* button = nullptr, const std::string& text = "");
    static Control* hovered();                      // under the mouse; none for fingers
    static Control* text_focus();
    static void reset();

private:
    friend class Control;
    static void _list(Control* top);
    static void _unlist(Control* top);
    static void _wheel(InputEvent& event);
    static void _begin_press(InputEvent& event);
    static void _go_on_with_press(InputEvent& event);
    static void _send(Control* to, PointerEvent::Kind kind, Vec2 screen, Vec2 moved, bool& taken);
    static void _drop_stopped();
    static void _follow_mouse();
    static void _forget_pointer();
};
