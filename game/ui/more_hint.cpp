#include "game/ui/more_hint.h"

#include "game/ui/ui_kit.h"

MoreHint::MoreHint(Scroll* text) : _text(text) {
    filter = IGNORE;
    ignores_container = true;
    anchor({0, 1, 1, 1}, {0, -HEIGHT, 0, 0});
    hide();
    text->scrolled.connect(this, &MoreHint::_update);
    text->range_changed.connect(this, &MoreHint::_update);
    text->resized.connect(this, &MoreHint::_update);
}

void MoreHint::_update() {
    double most = _text ? _text->max_offset().y : 0;
    set_visible(most > 2 && _text->offset_v() < most - 2);
}

void MoreHint::_draw(Canvas& canvas) {
    constexpr int BANDS = 8;
    double height = size().y / BANDS;
    for (int i = 0; i < BANDS; i++)
        canvas.rect({0, i * height, size().x, height + (i < BANDS - 1 ? 0.5 : 0)},
                    {0.09, 0.07, 0.06, std::min(1.0, (i + 1) / 8.0 * 1.6)});
    canvas.text({0, size().y - 3}, size().x, Align::CENTER, "往上拖看更多", 11, UiKit::DIM);
}
