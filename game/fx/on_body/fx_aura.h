#pragma once
#include "game/fx/fx.h"

// A red ring around an actor's feet, from which embers rise.
class FxAura : public Fx {
public:
    FxAura() {
        fps = 8;
        loop = true;
    }

    double duration = 10;  // s
    double radius = 12;    // px
    Color color{0.9, 0.25, 0.1}, core{1, 0.6, 0.3};

protected:
    void _step(double delta) override;
    void _draw(Canvas& canvas) override;

private:
    struct Ember {
        Vec2 at;
        double life;  // time left, s
    };
    std::vector<Ember> _embers;
    double _next = 0;  // time until the next ember, s
};
