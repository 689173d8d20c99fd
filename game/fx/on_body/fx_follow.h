#pragma once
#include "engine/canvas/node2d.h"

// Lets effects move with an actor, although they have just been created as effects that stay in their place:
//     auto since = FxFollow::mark();
//     FxArt::explode(...);                  // any effects at the actor's position
//     FxFollow::attach(actor, since);
class FxFollow : public Node {
public:
    static constexpr double MAX_LIFE = 3;  // time after which the effects no longer move with the actor, s

    struct Mark {
        int ground = 0, air = 0;  // number of effects that each layer had
    };
    static Mark mark();
    // Effect nodes that were added after `since` now move with `who`, for up to MAX_LIFE. Particles of `FxAtmos` stay
    // behind. Returns null if no node was added.
    static FxFollow* attach(Node2D* who, Mark since);

    Ref<Node2D> target;
    std::vector<Ref<Node2D>> nodes;

private:
    void _frame(double delta) override;
    Vec2 _last;  // position of `target` in the last frame
    double _clock = 0;
};
