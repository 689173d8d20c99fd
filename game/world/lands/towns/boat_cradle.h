#pragma once
#include "game/world/lands/land_part.h"

class Standing;

// The boat that is built beside the old shipwright from what is brought to him: it grows with each piece.
class BoatCradle : public LandPart {
public:
    void build(Level& level) override;
    void story_moved() override;

private:
    Standing* _boat = nullptr;                          // none where he has no place
};
