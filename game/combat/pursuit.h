#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class Actor;
class FxSheet;

// A hunting skull on its way to somebody. It keeps to him as long as he is there, and bursts where he
// last was when he is gone.
class Pursuit : public Node2D {
public:
    using Land = std::function<void(Vec2 at)>;
    static Pursuit* skull(Vec2 from, Actor* target, double speed, Land land);      // px/s

private:
    static constexpr double LIFT = 14;                  // px: how high it flies
    static constexpr double MAX_TIME = 2.5;             // s, then it bursts where it is

    void _frame(double delta) override;

    Ref<Actor> _target;
    Vec2 _goal;                             // where he is, or last was
    double _speed = 0, _age = 0;            // px/s, s
    FxSheet* _look = nullptr;
    Land _land;
};
