#pragma once
#include "game/world/lands/land_part.h"

// A night in which the wolves stay outside the hero's light, where only their eyes are visible.
class WolfNight : public SolePart<WolfNight> {
public:
    bool bold() const;                         // true while wolves dare to attack: the hero is cold or in a storm
    void mark_eyes(Vec2 point, double width);  // call each tick: draws a pair of eyes there if the place is dark

    void build(Level& level) override;
    void run(double delta) override;

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Eyes {
        Vec2 at;
        double width;  // px
    };
    std::vector<Eyes> _open, _next;  // eyes being drawn; eyes marked since
    double _clock = 0;
};
