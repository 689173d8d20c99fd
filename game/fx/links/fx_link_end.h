#pragma once
#include "engine/canvas/node2d.h"

// One end of something stretched between two places: a node that may move and die, or a point.
struct FxLinkEnd {
    FxLinkEnd() = default;
    FxLinkEnd(Vec2 point) : point(point) {}
    FxLinkEnd(Node2D* node, Vec2 offset = {}) : node(node), point(offset) {}

    Ref<Node2D> node;
    Vec2 point;                         // from the node, or from the layer's origin

    bool gone() const { return node.held() && (!node || !node->in_tree()); }
    Vec2 at() const { return node ? node->global_position() + point : point; }
};
