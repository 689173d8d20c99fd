#pragma once
#include "engine/canvas/node2d.h"

// The two layers that hold most effects: `fx_ground` below the actors and `fx_air` above them. `World` creates them.
// While they don't exist, for example on the title screen, added effects are freed without being shown.
class FxLayers {
public:
    // z of effects on the air layer that belong in front of the hero, such as a shield around him.
    static constexpr int OVER_HERO = 2;
    static inline Ref<Node2D> fx_ground, fx_air;

    template <class T>
    static T* add_ground(T* node, Vec2 at) {
        _place(node, at, fx_ground);
        return node;
    }

    template <class T>
    static T* add_air(T* node, Vec2 at) {
        _place(node, at, fx_air);
        return node;
    }

private:
    static void _place(Node2D* node, Vec2 at, Node2D* layer) {
        node->set_position(at);
        if (layer)
            layer->add_child(node);
        else
            node->queue_free();
    }
};
