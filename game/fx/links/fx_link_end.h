#pragma once
#include "engine/canvas/node2d.h"

// One end of an effect that connects two positions, such as a beam: either a node, which may move, or a fixed point.
struct FxLinkEnd {
    FxLinkEnd() = default;
    FxLinkEnd(Vec2 point) : point(point) {}
    FxLinkEnd(Node2D* node, Vec2 offset = {}) : node(node), point(offset) {}

    Ref<Node2D> node;
    Vec2 point;  // px, relative to the node, or to the effect layer if there is no node

    bool gone() const { return node.was_set() && (!node || !node->in_tree()); }  // true if the node has left the tree
    Vec2 at() const { return node ? node->global_position() + point : point; }
};
