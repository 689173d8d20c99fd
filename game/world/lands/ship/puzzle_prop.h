#pragma once
#include "game/world/things/breakable_prop.h"

// Something aboard the ship that one blow changes for good. Nothing is in it.
class PuzzleProp : public BreakableProp {
public:
    PuzzleProp(const char* whole, const char* struck);     // pictures in assets/act8
    bool special() const override { return true; }
    void set_open_look();                                  // as if it had been struck long ago
};
