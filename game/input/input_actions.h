#pragma once

// The keys and mouse buttons with which the game is controlled.
class InputActions {
public:
    static void ensure_defaults();  // defines the actions with their default keys, unless they are defined
};
