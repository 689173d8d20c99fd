#pragma once
#include "engine/canvas/node2d.h"

#include <functional>

class FxBits;
class FxLight;
class FxSheet;

// A burning rock that falls from the sky. It breaks objects where it lands, but does no damage to actors: its creator
// does that in `on_land`.
class MeteorStrike : public Node2D {
public:
    double delay = 1.2, radius = 56;  // s until it lands; px, radius of the impact
    std::function<void(Vec2 at, double radius)> on_land;

protected:
    void _ready() override;
    void _exit() override;
    void _draw(Canvas& canvas) override;

private:
    static constexpr Vec2 FROM{84, -168};  // px from where it lands to where its fall begins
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
