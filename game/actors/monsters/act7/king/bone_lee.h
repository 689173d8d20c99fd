#pragma once
#include "engine/canvas/node2d.h"

class BoneStorm;

// Draws the areas behind heaps of bones in which the flying bones of `FallenKing` can't hit the hero. Frees itself when
// the storm of bones is over.
class BoneLee : public Node2D {
public:
    explicit BoneLee(BoneStorm* storm) : _storm(storm) {}

protected:
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;

private:
    Ref<BoneStorm> _storm;
    double _clock = 0;  // s
};
