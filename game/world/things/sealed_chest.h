#pragma once
#include "engine/canvas/node2d.h"

// What an elite sometimes leaves behind: a chained chest that a video opens.
class SealedChest : public Node2D {
public:
    static constexpr double W = 32, H = 32;         // px
    SealedChest();
    int ilvl = 1;                                   // of what is in it
    Rect rect() const { return {position() - Vec2(W / 2, H), {W, H + 4}}; }
    Rect with_name() const { return {position() - Vec2(20, 48), {40, 52}}; }
    Vec2 stand() const { return position() + Vec2(0, 14); }
    void open();                                    // and it is gone

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
};
