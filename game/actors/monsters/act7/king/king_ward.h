#pragma once
#include "engine/canvas/node2d.h"

// Draws the ward around `FallenKing`, with its cracks. `need` is the number of cracks at which it breaks.
class KingWard : public Node2D {
public:
    explicit KingWard(int need) : need(need) {}
    int cracks = 0, need;

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    std::vector<std::vector<Vec2>> _lines;
    double _clock = 0;
};
