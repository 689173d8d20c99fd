#pragma once
#include "game/world/things/breakable_prop.h"

// An object of a puzzle on the ship, such as a rope. A single hit changes it permanently. It contains no loot.
class PuzzleProp : public BreakableProp {
public:
    PuzzleProp(const char* whole, const char* struck);  // pictures in assets/act8
    bool special() const override { return true; }
    void set_open_look();  // shows the picture that it has after the hit
};
