#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class Actor;
class FxSheet;

// Something on its way to somebody: a hunting skull, a spire of ice that falls on him. It keeps to
// him as long as he is there, and lands where he last was when he is gone.
class Pursuit : public Node2D {
public:
    using Land = std::function<void(Vec2 at)>;
    static Pursuit* skull(Vec2 from, Actor* target, double speed, Land land);      // px/s
    static Pursuit* spire(Actor* target, double seconds, Land land);

private:
    static constexpr double LIFT = 14, FALL = 150;      // px: how high a skull flies, and from where a spire falls
    static constexpr double MAX_TIME = 2.5;             // s, then a skull bursts where it is

    void _frame(double delta) override;
    void _show(Id family, Id strip, int w, int h, int frames);

    Ref<Actor> _target;
    Vec2 _goal;                             // where he is, or last was
    double _speed = 0;                      // px/s; 0: it falls
    double _fall = 0, _age = 0;             // s
    FxSheet* _look = nullptr;
    Land _land;
};
