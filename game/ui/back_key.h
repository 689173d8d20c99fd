#pragma once
#include <functional>

class Control;

// Handles the phone's back key: it closes the topmost popup that is visible, as the popup's own
// close button would. Each popup registers itself with `add_popup` when it opens. A key press is
// ignored while the popup has only just appeared, because the player can't have meant it.
class BackKey {
public:
    static void add_popup(Control* what, std::function<void()> how);
    static bool press();  // false if there was nothing to close
};
