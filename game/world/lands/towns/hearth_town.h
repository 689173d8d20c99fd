#pragma once
#include "game/world/lands/land_part.h"

class Snowfall;
class Standing;

// The inn below the mountain: the guide's portrait on its wall, the signposts that were brought back, and the
// people rescued from the ice. It snows until the quest "the_dawn" is done, and rains afterwards.
class HearthTown : public LandPart {
public:
    void build(Level& level) override;
    void story_moved() override;
    void run(double delta) override;

private:
    static constexpr int SIGNS = 4;
    Standing *_portrait = nullptr, *_signs[SIGNS] = {};
    Snowfall* _weather = nullptr;
};
