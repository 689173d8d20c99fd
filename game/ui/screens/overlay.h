#pragma once
#include "game/ui/back_key.h"
#include "game/ui/ui_kit.h"

// Base class of popups that cover the whole screen. They work while the game is paused, and no press reaches the game
// below them. Set the fields of a popup before adding it to the tree. The code that opens a popup also frees it; only
// `AdNotice` and `PrivacyScreen` free themselves.
class Overlay : public Control {
protected:
    virtual void _build() = 0;  // adds the content; called once, when the popup enters the tree
    virtual void _pressed() {}  // a press has hit no control of the popup
    virtual void _released() {}
    virtual void _back() {}  // the back key was pressed

    // Adds a column in the middle of the screen.
    Column* _middle(double spacing = 8) {
        auto* center = add_child(new Center);
        center->ignores_container = true;
        center->filter = IGNORE;
        center->fill_parent();
        auto* column = center->add_child(new Column(spacing));
        column->filter = IGNORE;
        return column;
    }
    Button* _corner_button(const std::string& text, double width = 66) {
        Button* button = add_child(UiKit::button(text, 11));
        button->ignores_container = true;
        button->anchor({1, 0, 1, 0}, {-12 - width, 10, -12, 32});
        return button;
    }

    void _enter() override {
        if (child_count())
            return;
        set_mode(ALWAYS);
        ignores_container = true;
        fill_parent();
        BackKey::add_popup(this, [this] { _back(); });
        _build();
    }
    void _pointer(PointerEvent& event) override {
        event.take();
        if (event.kind == PointerEvent::DOWN)
            _pressed();
        else if (event.kind == PointerEvent::UP || event.kind == PointerEvent::CANCEL)
            _released();
    }
};
