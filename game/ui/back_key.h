#pragma once
#include <functional>

class Control;

// The phone's back key. It closes what was opened last and can still be seen, the way its own
// button would; whoever can be closed says how as he opens. Neither the key nor a tap counts before he
// can have been seen.
class BackKey {
public:
    static void closes(Control* what, std::function<void()> how);
    static bool press();                       // false: there was nothing to close
};
