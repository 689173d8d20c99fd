#pragma once
#include "engine/canvas/node2d.h"

// The two layers on which effects stand: one under the actors, one above them. The world makes
// them; without a layer an effect is dropped.
class FxLayers {
public:
    static constexpr int OVER_HERO = 2;             // z in the air of what one sees over him also where he stands above the effects
    static inline Ref<Node2D> fx_ground, fx_air;
    template <class T>
    static T* add_ground(T* node, Vec2 at) { _place(node, at, fx_ground); return node; }
    template <class T>
    static T* add_air(T* node, Vec2 at) { _place(node, at, fx_air); return node; }

private:
    static void _place(Node2D* node, Vec2 at, Node2D* layer) {
        node->set_position(at);
        if (layer)
            layer->add_child(node);
        else
            node->queue_free();
    }
};
