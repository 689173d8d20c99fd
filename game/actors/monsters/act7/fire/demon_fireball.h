#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class FxLight;
class FxSheet;

// A fireball that is spat into the sky and comes down on its place, which it announces. It hurts
// nobody: who threw it is told where it has landed.
class DemonFireball : public Node2D {
public:
    static constexpr double UP = 300;       // px, as high as it goes
    static constexpr double HEAD = 9;       // px that its middle trails

    Vec2 from;                              // on the ground
    double from_z = 70;                     // px
    double flight = 1.3;                    // s
    double radius = 28;                     // px
    double shake = 0.35;
    std::function<void(Vec2 at, double radius)> on_land;

protected:
    void _enter() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;    // its shadow

private:
    void _frame(double delta) override;
    Vec2 _at(double k) const;               // where it is seen, at that share of its flight
    void _place(double k);
    double _age = 0;
    Vec2 _last = NOWHERE;
    Ref<FxSheet> _ball;
    Ref<FxLight> _light;
};
