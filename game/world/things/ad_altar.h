#pragma once
#include "engine/canvas/node2d.h"
#include "game/core/slow_clock.h"

// The altar in a town where the player gets blessings for watching videos. The node's position is the middle of the
// altar's lower edge.
class AdAltar : public Node2D {
public:
    static constexpr double W = 32, H = 64;  // px
    static constexpr Color RED{0.85, 0.16, 0.12};
    AdAltar();
    Rect rect() const { return {position() - Vec2(W / 2, H), {W, H + 4}}; }
    Vec2 stand() const { return position() + Vec2(0, 14); }  // where the hero stands to use it
    void bless();                                            // plays the effect of a blessing

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    SlowClock _clock;
    double _flash = 0;  // s until the effect of `bless` ends
};
