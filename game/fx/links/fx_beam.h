#pragma once
#include "game/fx/links/fx_link_end.h"

// A thin jagged beam between two ends. It frees itself after `duration`, or when one of its nodes is gone.
class FxBeam : public Node2D {
public:
    FxLinkEnd from, to;
    double duration = 1;  // s
    Color color{0.9, 0.2, 0.2}, core{1, 0.75, 0.7};

    // Creates a beam. `below`: it is drawn below the actors instead of above.
    static FxBeam* link(Node2D* from, Vec2 from_offset, FxLinkEnd to, double seconds, Color color, Color core,
                        bool below = false);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    std::vector<Vec2> _points;
    double _clock = 0, _next = 0;  // s; `_next` is the time until the beam changes its shape
};
