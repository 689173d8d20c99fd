#pragma once
#include "engine/controls/control.h"

#include <functional>

// A control that is drawn by a function. Use it for a drawing that is needed only once, instead of writing a class.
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
