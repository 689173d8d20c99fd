#pragma once
#include "game/ui/screens/ui_screen.h"

// Skills to learn and to put on buttons.
class SkillScreen : public UiScreen {
};
