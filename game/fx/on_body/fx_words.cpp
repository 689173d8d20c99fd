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

void FxWords::_draw(Canvas& canvas) {
    constexpr double COMES = 0.15, GOES = 0.4, WIDTH = 400;
    double alpha = std::min({_clock / COMES, (_life - _clock) / GOES, 1.0});
    canvas.text({-WIDTH / 2, 0}, WIDTH, Align::CENTER, _text, _size, _color.with_alpha(alpha), 1.5, Color(0.05, 0.03, 0.03, alpha));
}
