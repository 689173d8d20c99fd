#pragma once
#include "engine/canvas/node2d.h"

class BoneStorm;

// Where none of the king's bones comes: behind the heaps, as he sees them. It is there as long as they fly.
class BoneLee : public Node2D {
public:
    explicit BoneLee(BoneStorm* storm) : _storm(storm) {}

protected:
    void _frame(double delta) override;
    void _draw(Canvas& canvas) override;

private:
    Ref<BoneStorm> _storm;
    double _clock = 0;                      // s
};
