#pragma once
#include "engine/canvas/node2d.h"

#include <functional>
#include <vector>

class Actor;
class FxSheet;

// Ground that the hero's side has set on fire, or poisoned: it hurts enemies twice a second, in
// the name of whatever made it.
class BurningGround : public Node2D {
public:
    static constexpr double TICK = 0.5;     // s

    double radius = 22, duration = 3;       // px, s
    double damage = 4;                      // a tick
    std::function<void(Actor*)> deal;       // in place of the damage, for each enemy at each tick
    bool poison = false;                    // the colours of the plain look
    Id art;                                 // painted flames: "fire" or "toxic"
    Id src;                                 // of that damage, as Blow::src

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
    std::vector<Spot> _spots;               // of the plain look
    std::vector<Ref<FxSheet>> _flames;
    double _age = 0, _next = 0, _smoke_in = 0;
};
