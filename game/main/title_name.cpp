#include "game/main/title_name.h"

#include "game/fx/breath.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/ui/ui_kit.h"

namespace {

constexpr Vec2 EMBER{58, 21};                          // centre of the burning stroke in the texture
constexpr Rect EMBER_PART{Vec2(44, 9), Vec2(26, 21)};  // the area of this stroke
constexpr int SPARKS = 7;
constexpr double LINE_AT = 1.8, LETTER_AFTER = 0.09;  // s until the line appears, and between its letters

}  // namespace

TitleName::TitleName() : Label("永夜魔君") {
    filter = IGNORE;
    _letters = Texture::load("assets/ui/title_name.png");
    _coals = Texture::load("assets/ui/title_name_coals.png");
    auto* line = add_child(new Row(4));
    line->align = CENTER;
    line->filter = IGNORE;
    line->anchor({0, 0, 1, 0}, {0, SIZE.y, 0, SIZE.y + 16});
    double wait = LINE_AT;
    for (const char* letter : {"十", "一", "年", "前", "，", "有", "个", "早", "上", "没", "来", "。"}) {
        Label* label = line->add_child(UiKit::label(letter, 11, {0.72, 0.68, 0.74}));
        label->outline = 2;
        label->filter = IGNORE;
        label->modulate.a = 0;
        label->tween().wait(wait += LETTER_AFTER).to(0.5, [label](double t) { label->modulate.a = float(t); });
    }
}

void TitleName::_frame(double) {
    if (double delta = _steps.step(); delta > 0) {
        _clock += delta;
        queue_redraw();
    }
}

void TitleName::_draw(Canvas& canvas) {
    // At first, only the burning stroke is visible.
    double gust = breath::wind(_clock), seen = smoothstep(0.3, 1.4, _clock);
    Vec2 at(std::round((size().x - SIZE.x) / 2), 0);
    canvas.texture(_letters, at, Color(seen, seen, seen));
    canvas.region(_letters, {at + EMBER_PART.position, EMBER_PART.size}, EMBER_PART);
    canvas.set_blend(Blend::ADD);
    canvas.texture(_coals, at, Color(WHITE, (0.25 + 0.75 * gust) * seen));
    SoftGlow::paint(canvas, at + EMBER, 44 * breath::flame(_clock), 0.9, {1, 0.5, 0.16}, 0.34 + 0.2 * gust);
    canvas.set_blend(Blend::NORMAL);
    for (int i = 0; i < SPARKS; i++) {
        double age = std::fmod(0.23 * _clock + double(i) / SPARKS, 1.0), far = 30 + 60 * std::pow(std::sin(i * 2.4), 2);
        Vec2 way(-age * far - 6 * std::sin(9 * age + i), -26 * age - 4 * std::sin(7 * age + 2 * i));
        canvas.rect({(at + EMBER + way).round(), {1, 1}}, Color(1, 0.75 - 0.4 * age, 0.25 - 0.2 * age, 1 - age));
    }
}
