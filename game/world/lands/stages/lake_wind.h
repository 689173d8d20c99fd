#pragma once
#include "game/world/lands/land_part.h"

class Snowfall;

// A little snow drifts over the ice demon's lake. When her storm leaves her, it blows for a moment as she
// wants, and frost creeps in from the edges of the screen.
class LakeWind : public SolePart<LakeWind> {
public:
    void gust(Vec2 toward, double seconds);
    void build(Level& level) override;
    void run(double delta) override;

private:
    void _calm();
    Snowfall* _snow = nullptr;
    double _left = 0;                                      // s
};
