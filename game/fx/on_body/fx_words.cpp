#include "game/fx/on_body/fx_words.h"

#include "game/fx/fx_layers.h"

void FxWords::show(Vec2 at, const std::string& text, double size, Color color, double seconds) {
    auto* words = new FxWords;
    words->_text = text;
    words->_size = size;
    words->_color = color;
    words->_life = seconds;
    FxLayers::add_air(words, at.round());
}

void FxWords::_frame(double delta) {
    _clock += delta;
    if (_clock >= _life)
        return queue_free();
    queue_redraw();
}

// Draws a dark band behind the text, and a line with a small diamond on either side of it.
void FxWords::_draw_band(Canvas& canvas, double alpha) const {
    constexpr double RUNS = 72, BESIDE = 12;  // px beside the text where the lines end, and where they begin
    constexpr Color SHADE{0.03, 0.02, 0.04};
    double half = std::round(Font::width(_text, _size) / 2), top = -std::round(1.1 * _size),
           bottom = std::round(0.45 * _size), line = -std::round(0.35 * _size);
    canvas.rect({-half, top, 2 * half, bottom - top}, Color(SHADE, 0.4 * alpha));
    for (int side : {-1, 1}) {
        auto run = [&](double from, double up, double down, Color color) {
            Vec2 corners[] = {
                {side * from, up}, {side * (half + RUNS), up}, {side * (half + RUNS), down}, {side * from, down}};
            Color colors[] = {color, Color(color, 0), Color(color, 0), color};
            canvas.polygon(corners, colors);
        };
        run(half, top, bottom, Color(SHADE, 0.4 * alpha));
        run(half + BESIDE, line, line + 1, _color.with_alpha(0.9 * alpha));
        for (int i = -2; i <= 2; i++)
            canvas.rect({side * (half + BESIDE) - (2 - std::abs(i)), line + i, 5.0 - 2 * std::abs(i), 1},
                        _color.with_alpha(alpha));
    }
}

void FxWords::_draw(Canvas& canvas) {
    constexpr double COMES = 0.15, GOES = 0.4, WIDTH = 400, NAME = 16;
    double alpha = std::min({_clock / COMES, (_life - _clock) / GOES, 1.0});
    if (_size > NAME)
        _draw_band(canvas, alpha);
    canvas.text({-WIDTH / 2, 0}, WIDTH, Align::CENTER, _text, _size, _color.with_alpha(alpha), 1.5,
                Color(0.05, 0.03, 0.03, alpha));
}
