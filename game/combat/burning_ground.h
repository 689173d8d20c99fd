#pragma once
#include "engine/canvas/node2d.h"

#include <functional>
#include <vector>

class Actor;
class FxSheet;

// Ground that the hero's side has set on fire or poisoned. It hurts enemies twice a second.
class BurningGround : public Node2D {
public:
    static constexpr double TICK = 0.5;  // s

    double radius = 22, duration = 3;  // px, s
    double damage = 4;                 // each tick
    std::function<void(Actor*)> deal;  // called for each enemy in each tick, instead of dealing `damage`
    bool poison = false;               // simple look: colours of poison instead of fire
    Id art;                            // painted flames instead of the simple look: "fire" or "toxic"
    Id src;                            // source of `damage`, see `Hit::src`

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    struct Spot {
        Vec2 at;
        double phase;
    };
    void _frame(double delta) override;
    void _light_flames();
    void _smoke();
    std::vector<Spot> _spots;  // for the simple look
    std::vector<Ref<FxSheet>> _flames;
    double _age = 0, _next = 0, _smoke_in = 0;
};
