#pragma once
#include "game/world/lands/land_part.h"

class Snowfall;
class Standing;

// The inn below the mountain: the guide's portrait on its wall, signposts that were brought back, and
// those who came down out of the ice. It snows there until the dawn; then it rains.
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
