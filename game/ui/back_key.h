#pragma once
#include <functional>

class Control;

// Handles the phone's back key, which calls the `close` function of the topmost visible popup. Popups are registered
// with `add_popup` when they open. For a moment after a popup has opened, the key does nothing.
class BackKey {
public:
    static void add_popup(Control* popup, std::function<void()> close);
    static bool press();  // handles a press of the key; false: there was no popup to close
};
