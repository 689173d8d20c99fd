#pragma once

// The keyboard controls: gives each action its default keys, unless it has keys already.
class InputActions {
public:
    static void ensure_defaults();
};
