#pragma once
#include "game/world/lands/land_part.h"

class Standing;

// The great bell at the gate: its frame, the kiln in which it was cast, the bell. It swings when all is over.
class BellWorks : public LandPart {
public:
    void build(Level& level) override;
    void story_moved() override;

private:
    void _frame(double delta) override;
    Standing *_stand = nullptr, *_kiln = nullptr, *_bell = nullptr;
    bool _swings = false;
    double _clock = 0;                                  // s
};
