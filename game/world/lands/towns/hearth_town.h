#pragma once
#include "game/world/lands/land_part.h"

class Snowfall;
class StandingSprite;

// Shows in the inn below the mountain what the hero has done: the guide's portrait, the signposts that he has brought
// back, and the people whom he has rescued from the ice. It snows or, if the quest "the_dawn" was done when the level
// was built, it rains.
class HearthTown : public LandPart {
public:
    void build(Level& level) override;
    void story_changed() override;
    void run(double delta) override;

private:
    static constexpr int SIGNS = 4;
    StandingSprite *_portrait = nullptr, *_signs[SIGNS] = {};
    Snowfall* _weather = nullptr;
};
