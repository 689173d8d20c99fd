#include "game/ui/screens/intro_narration.h"

void IntroNarration::_build() {
    auto* night = add_child(new ColorBox);
    night->loose = true;
    night->filter = IGNORE;
    night->fill_parent();
    auto label = [this](double size, Color color, double above) {
        Label* made = add_child(UiKit::label("", size, color));
        made->loose = true;
        made->filter = IGNORE;
        made->align = Align::CENTER;
        made->anchor({0, 0.5, 1, 0.5}, {0, -above, 0, 24 - above});
        made->modulate.a = 0;
        return made;
    };
    _speaker = label(10, UiKit::DIM, 30);
    _line = label(15, UiKit::TEXT, 10);
    Button* skip = _corner_button("跳过 →");
    skip->modulate.a = 0.75;
    skip->pressed.connect(this, [this] { _finish(); });
    defer([this] { _next(); });
}

void IntroNarration::_next() {
    _t = 0;
    if (++_at >= int(lines.size()))
        return _finish();
    _speaker->set_text(lines[size_t(_at)].first);
    _line->set_text(lines[size_t(_at)].second);
}

void IntroNarration::_finish() {
    if (!std::exchange(_over, true))
        finished.emit();
}

void IntroNarration::_pressed() {
    if (_over || _at < 0)
        return;
    if (_t < FADE_IN + HOLD)
        _t = FADE_IN + HOLD;
    else
        _next();
}

void IntroNarration::_frame(double delta) {
    if (_over || _at < 0)
        return;
    _t += delta;
    if (_t >= FADE_IN + HOLD + FADE_OUT)
        _next();
    double alpha = _t < FADE_IN ? _t / FADE_IN : 1 - (_t - FADE_IN - HOLD) / FADE_OUT;
    _speaker->modulate.a = _line->modulate.a = float(std::clamp(alpha, 0.0, 1.0));
}
