#pragma once
#include "engine/controls/control.h"

// Shows a part of something larger. Its one child moves with the offset (whole pixels).
class Scroll : public Control {
public:
    Scroll() { clip = true; filter = PASS; }
    bool horizontal = false, vertical = true;
    bool show_bar = false;                          // when there is something to scroll; takes BAR px at the right
    static constexpr double BAR = 5;
    double offset_h() const { return _offset.x; }
    double offset_v() const { return _offset.y; }
    void set_offset(Vec2 offset);                   // kept within what there is
    Vec2 offset() const { return _offset; }
    Vec2 reach() const;                             // the largest offset
    void bring_into_view(Control* inside);
    Signal<> scrolled;
    Signal<> range_changed;

protected:
    double _least_width() override;
    double _least_height(double width) override;
    void _arrange() override;
    void _pointer(PointerEvent& event) override;    // the wheel
    void _draw(Canvas& canvas) override;

private:
    Vec2 _offset, _content;
    double _bar = 0;
};
