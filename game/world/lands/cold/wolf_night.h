#pragma once
#include "game/world/lands/land_part.h"

// A night in which the wolves stay outside the hero's light until they dare to attack. In the dark only their eyes are
// visible.
class WolfNight : public SolePart<WolfNight> {
public:
    bool wolves_dare() const;  // true while wolves dare to attack, because the hero is cold or a storm comes
    void mark_eyes(Vec2 point, double width);  // call each tick: draws a pair of eyes there if that point is dark

    void build(Level& level) override;
    void run(double delta) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Eyes {
        Vec2 at;
        double width;  // px from one eye to the other
    };
    std::vector<Eyes> _shown, _marked;  // the eyes that are drawn; those that were marked since the last tick
    double _clock = 0;
};
