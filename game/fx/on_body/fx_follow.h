#pragma once
#include "engine/canvas/node2d.h"

// Makes effects that were just created at an actor's position move with the actor:
//     auto since = FxFollow::mark();
//     FxArt::…                              // create effects at the actor
//     FxFollow::attach(actor, since);
class FxFollow : public Node {
public:
    static constexpr double MAX_LIFE = 3;  // s

    struct Mark {
        int ground = 0, air = 0;  // number of effects on each layer
    };
    static Mark mark();
    static FxFollow* attach(Node2D* who, Mark since);  // returns null if no effect was added since the mark

    Ref<Node2D> target;
    std::vector<Ref<Node2D>> nodes;

private:
    void _frame(double delta) override;
    Vec2 _last;
    double _clock = 0;
};
