#pragma once
#include "engine/canvas/canvas_item.h"

// A canvas item with a position, rotation and scale.
class Node2D : public CanvasItem {
public:
    Vec2 position() const { return _transform.origin; }
    void set_position(Vec2 position) { _transform.origin = position; }
    double rotation() const { return _rotation; }
    void set_rotation(double radians) {
        if (_rotation != float(radians)) {
            _rotation = float(radians);
            _update_transform();
        }
    }
    Vec2 scale() const { return _scale; }
    void set_scale(Vec2 scale) {
        if (_scale != scale) {
            _scale = scale;
            _update_transform();
        }
    }
    void set_scale(double scale) { set_scale(Vec2(scale, scale)); }

    Vec2 global_position() const;
    void set_global_position(Vec2 position);
    double distance_to(const Node2D* other) const { return global_position().distance_to(other->global_position()); }

    Transform transform() const override { return _transform; }

private:
    void _update_transform() { _transform = Transform::make(_transform.origin, _rotation, _scale); }
    Transform _transform;  // updated at every change, because it is read in each frame
    Vec2 _scale{1, 1};
    float _rotation = 0;
};
