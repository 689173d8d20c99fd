#pragma once
#include "game/world/lands/land_part.h"

// Lanterns that float on the river at the broken bridge. They are there if the hero has completed the first ten main
// quests.
class RiverLanterns : public LandPart {
public:
    void build(Level& level) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr int COUNT = 80, LIT = 40;  // largest number of lanterns; of those that light their surroundings
    static constexpr int SINCE = 10;            // number of main quests that must be done before there are lanterns
    static constexpr double REDRAW = 0.12;      // s between two redraws
    struct Lantern {
        Vec2 at;
        double phase;
    };
    void _frame(double delta) override;
    std::vector<Lantern> _lanterns;
    double _clock = 0, _drawn = 0;  // s since the level was built: now, and at the last redraw
};
