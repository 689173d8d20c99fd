#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/picture.h"

// An anchor that comes down from far above: first its shadow, which grows, then itself. It hurts
// nobody: who drops it sees to that.
class FallingAnchor : public Node2D {
public:
    explicit FallingAnchor(double seconds);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _fall, _age = 0;                                 // s
    Texture _picture;
};
