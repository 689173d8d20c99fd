#pragma once
#include "game/ui/screens/ui_screen.h"

// The chest that all heroes share.
class StashScreen : public UiScreen {
};
