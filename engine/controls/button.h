#pragma once
#include "engine/controls/box.h"
#include "engine/controls/control.h"

// A button. It is clicked when a press on it is released on it, too. If the button is disabled or hidden meanwhile, or
// the touch is cancelled, the press ends without a click.
class Button : public Control {
public:
    explicit Button(std::string text = "");
    const std::string& text() const { return _text; }
    void set_text(const std::string& text);
    bool disabled() const { return _disabled; }
    void set_disabled(bool disabled);
    bool held() const { return _held; }  // true while the button is pressed
    void release();                      // ends the current press without a click
    bool toggles = false;                // each click changes on()
    bool on() const { return _on; }
    void set_on(bool on);  // doesn't emit `toggled`

    struct Look {
        Box normal, hover, down, disabled, on;
        Color color, color_hover, color_down, color_disabled{0.5, 0.5, 0.5}, color_on;
        double font_size = 10;
        double sink = 1;  // px by which text and icon are lower while the button is pressed or toggled on
        double outline = 0;
        Color outline_color = BLACK;
    };
    const Look& look() const { return *_look; }
    void set_look(std::shared_ptr<const Look> look);
    Texture icon;  // at the left edge, or in the middle if there is no text
    Align align = Align::CENTER;

    // A press may begin up to REACH px beside the button, or farther away if Layout::touch_target() gives it to the
    // button. It may be released up to REACH px farther away than it began.
    static constexpr double REACH = 3;  // px
    bool has_point(Vec2 point) const override { return Rect(Vec2(), size()).grow(REACH + _press_distance).has(point); }
    bool touchable() const override { return true; }

    Signal<> pressed;
    Signal<> button_down, button_up;
    Signal<bool> toggled;

protected:
    double _content_width() override;
    double _content_height(double width) override;
    void _pointer(PointerEvent& event) override;
    void _draw(Canvas& canvas) override;
    void _exit() override;
    void _visibility_changed() override;

private:
    std::string _text;
    std::shared_ptr<const Look> _look;
    bool _disabled = false, _held = false, _on = false, _inside = false;
    double _press_distance = 0;  // px from the button to the point where the current press began
};
