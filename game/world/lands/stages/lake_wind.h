#pragma once
#include "game/world/lands/land_part.h"

class Snowfall;

// The weather over the lake of `IceDemon`: light snow. When she casts her storm, the snow blows for a moment from her
// toward the hero, and frost covers the edges of the screen.
class LakeWind : public SolePart<LakeWind> {
public:
    void gust(Vec2 toward, double seconds);
    void build(Level& level) override;
    void run(double delta) override;

private:
    void _calm();
    Snowfall* _snow = nullptr;
    double _left = 0;  // s until the gust ends
};
