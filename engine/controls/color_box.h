#pragma once
#include "engine/controls/control.h"

class ColorBox : public Control {
public:
    explicit ColorBox(Color color = BLACK) : color(color) {}
    Color color;

protected:
    void _draw(Canvas& canvas) override { canvas.rect({Vec2(), size()}, color); }
};
