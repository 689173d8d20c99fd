#pragma once
#include "engine/controls/box.h"
#include "engine/controls/control.h"

class TextField : public Control {
public:
    std::string text;
    std::string placeholder;
    int max_length = 0;  // in characters; 0: no limit
    double font_size = 10;
    Box box;
    Signal<std::string> changed, submitted;
    bool touchable() const override { return true; }

protected:
    double _content_width() override { return 80; }
    double _content_height(double width) override;
    void _pointer(PointerEvent& event) override;
    void _key(InputEvent& event) override;
    void _draw(Canvas& canvas) override;
};
