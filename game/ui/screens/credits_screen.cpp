#include "game/ui/screens/credits_screen.h"

#include "engine/values/text.h"

void CreditsScreen::_build() {
    auto* sky = add_child(new ColorBox({0.02, 0.015, 0.04}));
    sky->ignores_container = true;
    sky->filter = IGNORE;
    sky->fill_parent();
    _column = add_child(new Column(6));
    _column->ignores_container = true;
    _column->filter = IGNORE;
    for (const std::string& line : lines) {
        Label* label = _column->add_child(UiKit::label(line, 13, line.starts_with("～") ? UiKit::GOLD : UiKit::DIM));
        label->align = Align::CENTER;
        label->filter = IGNORE;
        label->min_size = {0, line.empty() ? 0.6 * LINE_H : LINE_H};
    }
    _column->modulate.a = 0;  // hidden until the column has been moved below the lower edge
    _corner_button("结束", 52)->pressed.connect(this, [this] { finished.emit(); });
}

void CreditsScreen::_frame(double delta) {
    if (_over || size().y <= 0)  // the height is 0 before the first layout
        return;
    _risen += SPEED * (_held ? FAST : 1) * delta;
    _column->modulate.a = 1;
    double top = size().y - _risen;
    _column->anchor({0, 0, 1, 0}, {0, top, 0, top});
    if (_risen > size().y + _column->size().y) {
        _over = true;
        finished.emit();
    }
}
