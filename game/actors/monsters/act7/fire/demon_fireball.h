#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class FxLight;
class FxSheet;

// A fireball that is spat into the sky and falls on a place that it marks in advance. It does no
// damage itself: `on_land` is called where it lands.
class DemonFireball : public Node2D {
public:
    static constexpr double UP = 300;  // px above the ground at the highest point of its flight
    static constexpr double HEAD = 9;  // px from its tip to the middle of its image

    Vec2 from;            // px; start of its flight, on the ground
    double from_z = 70;   // px above the ground at the start
    double flight = 1.3;  // s until it lands
    double radius = 28;   // px, of the marked circle
    double shake = 0.35;
    std::function<void(Vec2 at, double radius)> on_land;

protected:
    void _enter() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;  // draws its shadow

private:
    void _frame(double delta) override;
    Vec2 _at(double k) const;  // position, raised by its height; `k`: share of its flight
    void _place(double k);
    double _age = 0;
    Vec2 _last = NOWHERE;
    Ref<FxSheet> _ball;
    Ref<FxLight> _light;
};
