#pragma once
#include "engine/tree/node.h"

class Actor;

// Poison or a burn in the body of a friend: a bite twice a second.
class Poison : public Node {
public:
    static constexpr Color COLOR{0.55, 0.95, 0.3}, FIRE{1.0, 0.5, 0.15};
    static void apply(Actor* friend_, double ratio, double seconds, int level, Color color = COLOR) {}
};
