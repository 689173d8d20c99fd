#pragma once
#include "game/ui/ui_kit.h"

// The privacy policy, over whatever screen asked for it.
class PrivacyScreen : public Control {
};
