#pragma once
#include "game/world/things/breakable_prop.h"

// An object in a puzzle that changes when the hero hits it, such as the rope of the gangway. It contains no loot.
class PuzzleProp : public BreakableProp {
public:
    PuzzleProp(const char* whole, const char* struck);  // images in assets/act8, before and after the hit
    bool special() const override { return true; }
    void set_open_look();  // puts the object into its state after the hit
};
