#pragma once
#include "game/world/lands/land_part.h"

// Lanterns that float on the river at the broken bridge. They appear when the main story has reached the
// stage `SINCE` (see `Quests::stage`).
class RiverLanterns : public LandPart {
public:
    void build(Level& level) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr int COUNT = 80, LIT = 40, SINCE = 10;  // `LIT`: how many of them light their surroundings
    static constexpr double REDRAW = 0.12;                  // s
    struct Lantern {
        Vec2 at;
        double phase;
    };
    void _frame(double delta) override;
    std::vector<Lantern> _lanterns;
    double _clock = 0, _drawn = 0;  // s
};
