#include "engine/canvas/node2d.h"

Vec2 Node2D::global_position() const { return global_transform().origin; }

void Node2D::set_global_position(Vec2 position) {
    if (top_level)
        return set_position(position);
    // The transform of everything above this node.
    Transform above = global_transform() * transform().inverse();
    set_position(above.inverse() * position);
}
