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
    pad->ignores_container = true;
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
    constexpr double KEY_H = 32;  // px
    struct Key {
        const char* sign = "";
        // Returns the text after pressing the key; null: the key adds a digit.
        std::function<std::string()> typed = nullptr;
    };
    for (const Key& key :
         {Key{"1"},
          {"2"},
          {"3"},
          {"退格", [pad] { return text::substring(pad->_typed, 0, std::max(0, text::length(pad->_typed) - 1)); }},
          {"4"},
          {"5"},
          {"6"},
          {"清空", [] { return std::string(); }},
          {"7"},
          {"8"},
          {"9"},
          {"最大", [pad] { return std::to_string(pad->_high); }},
          {},
          {"0"},
          {},
          {"现在", [pad] { return std::to_string(pad->_now); }}}) {
        if (!*key.sign) {
            keys->add_child(UiKit::spacer())->expand_h = false;
            continue;
        }
        Button* button = keys->add_child(UiKit::button(key.sign, 13, 48));
        button->min_size.y = KEY_H;
        button->pressed.connect(pad, [pad, key] {
            bool first = pad->_fresh || pad->_typed == "0";
            pad->_type(key.typed ? key.typed() : text::substring((first ? "" : pad->_typed) + key.sign, 0, DIGITS));
        });
    }
    auto* answers = column->add_child(new Row(16));
    answers->fit_h = CENTER;
    answers->add_child(UiKit::button("取消", 12, 80))->pressed.connect(pad, [pad] { pad->cancel(); });
    Button* ok = answers->add_child(UiKit::button("确定", 12, 80));
    UiKit::make_main(ok);
    ok->pressed.connect(pad, [pad] { pad->ok(); });
    pad->_show();
    parent->add_child(pad);
    BackKey::add_popup(pad, [pad] { pad->cancel(); });
    return pad;
}

void NumberPad::_type(const std::string& typed) {
    _typed = typed;
    _fresh = false;
    if (!_typed.empty() && text::to_number(_typed) > _high) {
        _typed = std::to_string(_high);
        _tip->set_color(UiKit::GOLD);
    }
    _show();
}

void NumberPad::_show() { _display->set_text(_typed.empty() ? "0" : _typed); }

int NumberPad::value() const { return std::clamp(_typed.empty() ? _low : int(text::to_number(_typed)), _low, _high); }

void NumberPad::ok() {
    if (is_freeing())
        return;
    int chosen = value();
    queue_free();
    if (_on_ok)
        _on_ok(chosen);
}

void NumberPad::cancel() { queue_free(); }
