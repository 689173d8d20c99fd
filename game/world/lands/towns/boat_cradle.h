#pragma once
#include "game/world/lands/land_part.h"

class StandingSprite;

// The boat that the old shipwright of the town builds. It grows with each part that the hero brings.
class BoatCradle : public LandPart {
public:
    void build(Level& level) override;
    void story_changed() override;

private:
    StandingSprite* _boat = nullptr;  // null in a town without the shipwright
};
