#pragma once
#include "engine/controls/control.h"

#include <functional>

// Draws by itself: for one-off pieces without a class of their own.
class Drawn : public Control {
public:
    explicit Drawn(std::function<void(Canvas&, Drawn&)> draw) : draw(std::move(draw)) { filter = PASS; }
    std::function<void(Canvas&, Drawn&)> draw;

protected:
    void _draw(Canvas& canvas) override {
        if (draw)
            draw(canvas, *this);
    }
};
