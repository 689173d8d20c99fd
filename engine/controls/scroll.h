#pragma once
#include "engine/controls/control.h"

// Shows a part of its child, which may be larger. The offset is the point of the child that is at the upper left
// corner; it consists of whole pixels.
class Scroll : public Control {
public:
    Scroll() {
        clip = true;
        filter = PASS;
    }
    bool horizontal = false, vertical = true;
    bool show_bar = false;            // with `vertical`: shows a bar if the child is higher than this control
    static constexpr double BAR = 5;  // px, width of the space for the bar
    double offset_h() const { return _offset.x; }
    double offset_v() const { return _offset.y; }
    void set_offset(Vec2 offset);  // clamped to max_offset()
    Vec2 offset() const { return _offset; }
    Vec2 max_offset() const;
    void bring_into_view(Control* inside);
    Signal<> scrolled;
    Signal<> range_changed;

protected:
    double _content_width() override;
    double _content_height(double width) override;
    void _arrange() override;
    void _pointer(PointerEvent& event) override;  // scrolls when the wheel turns
    void _draw(Canvas& canvas) override;

private:
    Vec2 _offset, _content;
    double _bar = 0;
};
