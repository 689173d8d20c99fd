#pragma once
#include "engine/canvas/canvas_item.h"

// An item with a place, a turn and a size of its own.
class Node2D : public CanvasItem {
public:
    Vec2 position() const { return _position; }
    void set_position(Vec2 position) { _position = position; }
    double rotation() const { return _rotation; }
    void set_rotation(double radians) { _rotation = float(radians); }
    Vec2 scale() const { return _scale; }
    void set_scale(Vec2 scale) { _scale = scale; }
    void set_scale(double scale) { _scale = {scale, scale}; }
    double skew() const { return _skew; }
    void set_skew(double radians) { _skew = float(radians); }

    Vec2 global_position() const;
    void set_global_position(Vec2 position);
    Vec2 to_global(Vec2 own) const { return global_transform() * own; }
    Vec2 to_local(Vec2 global) const { return global_transform().inverse() * global; }
    double distance_to(const Node2D* other) const { return global_position().distance_to(other->global_position()); }

    Transform transform() const override { return Transform::make(_position, _rotation, _scale, _skew); }

private:
    Vec2 _position, _scale{1, 1};
    float _rotation = 0, _skew = 0;
};
