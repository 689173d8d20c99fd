#pragma once
#include "engine/canvas/node2d.h"

// Carries along with an actor what was placed around him:
//     auto since = FxFollow::mark();
//     FxArt::…                              // effects at the actor
//     FxFollow::attach(actor, since);
class FxFollow : public Node {
public:
    static constexpr double MAX_LIFE = 3;       // s

    struct Mark {
        int ground = 0, air = 0;        // effects on each layer
    };
    static Mark mark();
    static FxFollow* attach(Node2D* who, Mark since);       // none when nothing was added

    Ref<Node2D> target;
    std::vector<Ref<Node2D>> nodes;

private:
    void _frame(double delta) override;
    Vec2 _last;
    double _clock = 0;
};
