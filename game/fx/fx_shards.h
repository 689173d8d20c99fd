#pragma once
#include "engine/canvas/node2d.h"

class Actor;

// A picture that bursts into pieces, or comes together from them.
class FxShards : public Node2D {
public:
    static void burst(Actor* actor, Vec2 dir, double power = 1, Color tint = WHITE) {}
    static void assemble(Actor* actor, double seconds, Color tint = WHITE) {}
};
