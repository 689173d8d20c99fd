#include "game/fx/fx_number.h"

#include "game/fx/chance.h"
#include "game/fx/fx_layers.h"
#include "game/ui/pixel_font.h"

void FxNumber::show(Vec2 at, const std::string& text, bool crit, Color color) {
    auto* number = new FxNumber;
    number->text = text;
    number->crit = crit;
    number->color = color;
    FxLayers::add_air(number, at.round());
}

void FxNumber::_ready() {
    _velocity = {chance::from(-14, 14), crit ? -64 : -54};
    if (crit)
        life = 1;
}

void FxNumber::_frame(double delta) {
    _clock += delta;
    if (_clock >= life)
        return queue_free();
    _velocity.y += float(80 * delta);
    set_position(position() + _velocity * delta);
    queue_redraw();
}

void FxNumber::_draw(Canvas& canvas) {
    if (_clock > life - 0.2 && int(_clock * 30) % 2 == 0)
        return;
    int scale = crit ? (_clock < 0.1 ? 4 : 3) : (_clock < 0.06 ? 3 : 2);
    double shake = crit && _clock < 0.2 ? (int(_clock * 40) % 2 == 0 ? 1 : -1) : 0;
    Color shown = crit && _clock < 0.06 ? WHITE : color;
    bool plain = std::all_of(text.begin(), text.end(), [](char c) { return c > 0; });
    if (plain) {
        Vec2 corner(-PixelFont::text_width(text, scale) / 2 + shake, -5 * scale);
        PixelFont::draw(canvas, text, corner.round(), scale, shown);
    } else {
        double size = scale * 5;
        canvas.text({-60 + shake, 0}, 120, Align::CENTER, text, size, shown, 1, PixelFont::OUTLINE);
    }
}
