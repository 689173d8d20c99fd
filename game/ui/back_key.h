#pragma once
#include <functional>

class Control;

// Handles the phone's back key. It does the same as the close button of the topmost visible popup. Each popup registers
// itself with `add_popup` when it opens. While the player can't have seen the popup yet, the key does nothing.
class BackKey {
public:
    static void add_popup(Control* popup, std::function<void()> close);
    static bool press();  // called when the key is pressed; returns false if no popup is open
};
