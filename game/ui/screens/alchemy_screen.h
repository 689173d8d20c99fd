#pragma once
#include "game/ui/screens/ui_screen.h"

// The alchemist's bench.
class AlchemyScreen : public UiScreen {
public:
    bool guide = false;                              // leads through the first socket
};
