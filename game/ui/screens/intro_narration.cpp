#include "game/ui/screens/intro_narration.h"

#include "engine/values/text.h"
#include "game/fx/breath.h"

void IntroNarration::_build() {
    auto* night = add_child(new ColorBox);
    night->ignores_container = true;
    night->filter = IGNORE;
    night->fill_parent();
    _image = add_child(new DrawnBox([this](Canvas& canvas, DrawnBox& drawn) { _draw_scene(canvas, drawn.size()); }));
    _image->ignores_container = true;
    _image->filter = IGNORE;
    _image->fill_parent();
    auto label = [this](double size, Color color, double above) {
        Label* made = add_child(UiKit::label("", size, color));
        made->ignores_container = true;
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

void IntroNarration::_draw_scene(Canvas& canvas, Vec2 room) {
    constexpr Vec2 SIZE{260, 132};
    constexpr int BEATS = 6;
    std::string path = "assets/ui/told_" + scene.text() + ".png";
    if (!scene || _line_index < 0 || !Texture::exists(path))
        return;
    Texture picture = Texture::load(path);
    int frame = std::min(_line_index * BEATS + int(5 * _clock) % BEATS, int(picture.width() / SIZE.x) - 1);
    double light = 0.92 * breath::flame(_clock);
    Vec2 at = Vec2((room.x - SIZE.x) / 2, room.y / 2 + 30).round();
    canvas.region(picture, {at, SIZE}, {frame * SIZE.x, 0, SIZE.x, SIZE.y}, Color(light, light, light));
    for (int i = 0; i < 40; i++) {  // flakes of ash fall in front of the image
        double fall = std::fmod(0.05 * _clock * (1 + i % 3) + i * 0.377, 1.0),
               across = std::fmod(i * 0.618 - 0.03 * _clock + 8, 1.0);
        Vec2 flake = SIZE * Vec2(across, fall);
        double lit = 1 - std::fabs(across - 0.52) * 2.2;
        if (lit > 0)
            canvas.rect({(at + flake).floor(), {1, 1}}, Color(0.8, 0.66, 0.5, 0.5 * lit * std::sin(PI * fall)));
    }
}

void IntroNarration::_next() {
    _line_time = 0;
    if (++_line_index >= int(lines.size()))
        return _finish();
    _speaker->set_text(lines[size_t(_line_index)].first);
    _line->set_text(lines[size_t(_line_index)].second);
    _hold = std::max(HOLD, text::length(lines[size_t(_line_index)].second) / READING);
}

void IntroNarration::_finish() {
    if (!std::exchange(_over, true))
        finished.emit();
}

void IntroNarration::_pressed() {
    if (_over || _line_index < 0)
        return;
    if (_line_time < FADE_IN + _hold)
        _line_time = FADE_IN + _hold;
    else
        _next();
}

void IntroNarration::_frame(double delta) {
    if (_over || _line_index < 0)
        return;
    _line_time += delta;
    _clock += delta;
    if (_line_time >= FADE_IN + _hold + FADE_OUT)
        _next();
    double alpha = _line_time < FADE_IN ? _line_time / FADE_IN : 1 - (_line_time - FADE_IN - _hold) / FADE_OUT;
    _speaker->modulate.a = _line->modulate.a = _image->modulate.a = float(std::clamp(alpha, 0.0, 1.0));
    _image->queue_redraw();
}
