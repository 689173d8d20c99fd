#pragma once
#include "engine/controls/control.h"

#include <functional>

// A control that is drawn by a function, for single uses that need no class of their own.
class DrawnBox : public Control {
public:
    explicit DrawnBox(std::function<void(Canvas&, DrawnBox&)> draw) : draw(std::move(draw)) { filter = PASS; }
    std::function<void(Canvas&, DrawnBox&)> draw;

protected:
    void _draw(Canvas& canvas) override {
        if (draw)
            draw(canvas, *this);
    }
};
