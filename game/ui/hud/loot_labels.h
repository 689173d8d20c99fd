#pragma once
#include "engine/controls/control.h"

class GroundLoot;

// Name plates over what lies on the ground.
class LootLabels : public Control {
public:
    static bool shown(const GroundLoot* loot) { return true; }     // by the player's filters
};
