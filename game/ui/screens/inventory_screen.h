#pragma once
#include "game/ui/screens/ui_screen.h"

// What the hero carries and wears.
class InventoryScreen : public UiScreen {
public:
    bool in_town = false;                            // things can be sold
    Signal<> codex_requested;
};
