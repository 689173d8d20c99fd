#pragma once
#include "engine/canvas/node2d.h"

// One end of an effect that connects two positions: a node, which may move or be freed, or a fixed point.
struct FxLinkEnd {
    FxLinkEnd() = default;
    FxLinkEnd(Vec2 point) : point(point) {}
    FxLinkEnd(Node2D* node, Vec2 offset = {}) : node(node), point(offset) {}

    Ref<Node2D> node;
    Vec2 point;  // relative to the node; without a node, a position on the layer

    bool gone() const { return node.was_set() && (!node || !node->in_tree()); }
    Vec2 at() const { return node ? node->global_position() + point : point; }
};
