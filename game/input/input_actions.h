#pragma once

// The keyboard's share of the controls: the actions and the keys that they have unless somebody
// bound others.
class InputActions {
public:
    static void ensure_defaults();
};
