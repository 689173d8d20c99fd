#pragma once
#include "engine/canvas/node2d.h"

#include <functional>
#include <vector>

class Actor;
class FxSheet;

// Ground that the hero's side has set on fire or poisoned. It hurts the enemies on it twice a second.
class BurningGround : public Node2D {
public:
    static constexpr double TICK = 0.5;  // s between two hits

    double radius = 22, duration = 3;  // px, s
    double damage = 4;                 // of each hit
    std::function<void(Actor*)> deal;  // called for each hit on an enemy, instead of dealing `damage`
    bool poison = false;               // drawn in the colours of poison; only without `art`
    Id art;                            // "fire" or "toxic": draws animated flames. Empty: a simple look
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
    std::vector<Spot> _spots;  // small flames or bubbles, only without `art`
    std::vector<Ref<FxSheet>> _flames;
    double _age = 0, _next = 0, _smoke_in = 0;
};
