#pragma once
#include "game/fx/links/fx_link_end.h"

// A flickering lightning bolt between two ends.
class FxBolt : public Node2D {
public:
    static constexpr double STEP = 13;  // greatest distance between neighbouring pieces of the bolt, px
    static constexpr int SHAPES = 3;    // number of different pieces

    FxLinkEnd from, to;
    double duration = 0.2;  // s
    Texture texture;        // for each of the SHAPES a bright frame and a dim one

    // Creates a bolt. If `to` is an actor, the bolt ends at the middle of its body. `seconds` is multiplied by
    // `FxArt::BOLT_LINGER`.
    static FxBolt* link(FxLinkEnd from, Vec2 from_offset, FxLinkEnd to, double seconds, Id family = "light");

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
    int _flicker = -1;  // the bolt changes its shape when this number changes
    uint64_t _seed = 0;
};
