#include "game/ui/number_pad.h"

#include "engine/values/text.h"
#include "game/ui/back_key.h"
#include "game/ui/ui_kit.h"

NumberPad* NumberPad::open(Node* parent, const std::string& title, const std::string& tip, int now, int low, int high,
                           std::function<void(int)> on_ok) {
    auto* pad = new NumberPad;
    pad->_low = low;
    pad->_high = std::max(high, low);
    pad->_now = now;
    pad->_typed = std::to_string(now);
    pad->_on_ok = std::move(on_ok);
    pad->set_mode(ALWAYS);
    pad->loose = true;
    pad->fill_parent();
    pad->add_child(UiKit::dim(0.55));

    auto* center = pad->add_child(new Center);
    center->fill_parent();
    auto* column = center->add_child(UiKit::panel({230, 0}))->add_child(new Column(6));
    column->add_child(UiKit::label(title, 13, UiKit::GOLD))->align = Align::CENTER;
    pad->_tip = column->add_child(UiKit::label(tip, 11, UiKit::DIM));
    pad->_tip->align = Align::CENTER;
    auto* window = column->add_child(UiKit::inset({210, 28}));
    pad->_display = window->add_child(UiKit::label("", 16, UiKit::UP));
    pad->_display->align = Align::CENTER;
    pad->_display->align_v = CENTER;

    auto* keys = column->add_child(new Grid(4));
    keys->fit_h = CENTER;
    constexpr double KEY_H = 32;                       // px
    for (const char* key : {"1", "2", "3", "退格", "4", "5", "6", "清空", "7", "8", "9", "最大", "", "0", "", "现在"}) {
        if (!*key) {
            keys->add_child(UiKit::spacer())->expand_h = false;
            continue;
        }
        Button* button = keys->add_child(UiKit::button(key, 13, 48));
        button->least.y = KEY_H;
        button->pressed.connect(pad, [pad, key] { pad->key(key); });
    }
    auto* answers = column->add_child(new Row(16));
    answers->fit_h = CENTER;
    answers->add_child(UiKit::button("取消", 12, 80))->pressed.connect(pad, [pad] { pad->cancel(); });
    Button* ok = answers->add_child(UiKit::button("确定", 12, 80));
    UiKit::make_main(ok);
    ok->pressed.connect(pad, [pad] { pad->ok(); });
    pad->_show();
    parent->add_child(pad);
    BackKey::closes(pad, [pad] { pad->cancel(); });
    return pad;
}

void NumberPad::key(const std::string& key) {
    if (key == "退格")
        _typed = text::cut(_typed, 0, std::max(0, text::length(_typed) - 1));
    else if (key == "清空")
        _typed.clear();
    else if (key == "最大")
        _typed = std::to_string(_high);
    else if (key == "现在")
        _typed = std::to_string(_now);
    else
        _typed = _fresh || _typed == "0" ? key : text::cut(_typed + key, 0, DIGITS);
    _fresh = false;
    if (!_typed.empty() && text::to_number(_typed) > _high) {
        _typed = std::to_string(_high);
        _tip->set_color(UiKit::GOLD);
    }
    _show();
}

void NumberPad::_show() {
    _display->set_text(_typed.empty() ? "0" : _typed);
}

int NumberPad::value() const {
    return std::clamp(_typed.empty() ? _low : int(text::to_number(_typed)), _low, _high);
}

void NumberPad::ok() {
    if (is_freeing())
        return;
    int chosen = value();
    queue_free();
    if (_on_ok)
        _on_ok(chosen);
}

void NumberPad::cancel() {
    queue_free();
}
