#pragma once
#include "engine/controls/box.h"
#include "engine/controls/control.h"

class Slider : public Control {
public:
    Slider() { filter = PASS; }
    double low = 0, high = 100, step = 1;
    double value() const { return _value; }
    void set_value(double value);  // rounded to a step from `low` to `high`; doesn't emit `changed`
    void release();                // ends the current press
    Box track = Box::plain(Color::hex(0x1a1410), Color::hex(0x5a3a2a), 1);
    Box fill = Box::plain(Color::hex(0xa87c34));  // drawn from the left end to the knob
    Color fill_edge = CLEAR;                      // colour of the lowest row of the fill
    Texture knob, knob_down;                      // without `knob`, a plain rectangle is drawn
    Signal<double> changed;                       // emitted when the player moves the slider, not by set_value()
    Signal<> drag_ended;
    bool touchable() const override { return true; }

protected:
    double _content_width() override { return 60; }
    double _content_height(double width) override { return 16; }
    void _pointer(PointerEvent& event) override;
    void _draw(Canvas& canvas) override;

private:
    double _snapped(double value) const;
    double _knob_width() const;
    double _value = 0;
    bool _held = false, _dragging = false;
    Vec2 _press_position;
};
