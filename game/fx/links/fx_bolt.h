#pragma once
#include "game/fx/links/fx_link_end.h"

// A flickering bolt between two ends.
class FxBolt : public Node2D {
public:
    static constexpr double STEP = 13;  // px from cell to cell
    static constexpr int SHAPES = 3;

    FxLinkEnd from, to;
    double duration = 0.2;              // s
    Texture texture;                    // each shape bright, then dim

    // An actor as the end is struck in the middle of its body.
    static FxBolt* link(FxLinkEnd from, Vec2 from_offset, FxLinkEnd to, double seconds, Id family = "light");

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
    int _flicker = -1;
    uint64_t _seed = 0;
};
