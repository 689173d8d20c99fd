#pragma once
#include "game/world/lands/land_part.h"

// A night in which the wolves stay outside the hero's light. One sees only their eyes.
class WolfNight : public SolePart<WolfNight> {
public:
    bool bold() const;                                     // he is cold, or a storm hides them: now they dare
    void mark_eyes(Vec2 point, double width);              // eyes glow there in this tick, if it is dark

    void build(Level& level) override;
    void run(double delta) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Eyes {
        Vec2 at;
        double width;                                      // px
    };
    std::vector<Eyes> _open, _next;
    double _clock = 0;
};
