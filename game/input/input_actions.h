#pragma once

// The keyboard controls.
class InputActions {
public:
    static void ensure_defaults();  // gives default keys to each action that has no keys yet
};
