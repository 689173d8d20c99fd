#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class FxLight;
class FxSheet;

// The fireball that ends the fire demon's darkness. It falls faster and faster.
class GiantFireball : public Node2D {
public:
    static constexpr double HEAD = 17;  // px from its tip to the middle of its image

    Vec2 start, target;    // px; start and end of its flight, on the ground
    double start_z = 180;  // px above the ground at the start
    double flight = 1.6;   // s until it lands
    double radius = 64;    // px, of the blast
    std::function<void(Vec2 at)> on_land;

protected:
    void _enter() override;
    void _exit() override;

private:
    void _frame(double delta) override;
    void _place(double k);
    double _age = 0;
    FxSheet* _ball = nullptr;
    Ref<FxLight> _light;
};
