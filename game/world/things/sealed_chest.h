#pragma once
#include "engine/canvas/node2d.h"

// A chained chest that an elite monster sometimes leaves behind. It opens when the player watches a rewarded video.
class SealedChest : public Node2D {
public:
    static constexpr double W = 32, H = 32;  // px
    SealedChest();
    int ilvl = 1;  // item level of its contents
    Rect rect() const { return {position() - Vec2(W / 2, H), {W, H + 4}}; }
    Rect with_name() const { return {position() - Vec2(20, 48), {40, 52}}; }  // area that includes its name
    Vec2 stand() const { return position() + Vec2(0, 14); }                   // where the hero stands to open it
    void open();                                                              // opens the chest, which then disappears

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
};
