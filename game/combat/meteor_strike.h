#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class FxBits;
class FxLight;
class FxSheet;

// A rock that falls from the sky. It does no damage itself: `on_land` is called where it lands.
class MeteorStrike : public Node2D {
public:
    double delay = 1.2, radius = 56;  // s, px
    std::function<void(Vec2 at, double radius)> on_land;

protected:
    void _ready() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr Vec2 FROM{84, -168};  // px, start of its fall relative to where it lands
    void _frame(double delta) override;
    void _place(double progress);
    void _emit_flames();
    void _land();
    double _age = 0;
    Vec2 _rock_position;
    Ref<FxSheet> _tail, _rock;
    Ref<FxBits> _embers;
    Ref<FxLight> _light;
};
