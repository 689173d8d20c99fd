#include "engine/controls/text_field.h"

#include "engine/input/input_event.h"
#include "engine/values/text.h"

double TextField::_content_height(double width) {
    return Font::height(font_size) + box.inset.top + box.inset.bottom + 4;
}

void TextField::_pointer(PointerEvent& event) {
    if (event.kind == PointerEvent::DOWN)
        grab_text_focus();
}

void TextField::_key(InputEvent& event) {
    std::string before = text;
    if (event.kind == InputEvent::TEXT) {
        text += event.text;
        if (max_length > 0)
            text = text::substring(text, 0, max_length);
        event.take();
    } else if (event.kind == InputEvent::KEY_DOWN) {
        event.take();  // so that a key that is meant for the text triggers nothing else
        if (event.key == "backspace") {
            text = text::substring(text, 0, std::max(0, text::length(text) - 1));
        } else if (event.key == "enter" || event.key == "return") {
            release_text_focus();
            return submitted.emit(text);
        } else if (event.key == "escape") {
            release_text_focus();
        }
    }
    if (text != before) {
        queue_redraw();
        changed.emit(text);
    }
}

void TextField::_draw(Canvas& canvas) {
    if (box.texture || box.fill.a > 0 || box.line.a > 0)
        box.draw(canvas, {Vec2(), size()});
    else
        Box::plain(Color::hex(0x140f0b), Color::hex(0x5a4a3a), 1).draw(canvas, {Vec2(), size()});
    double left = box.inset.left + 4, room = size().x - left - box.inset.right - 4;
    double base = std::round((size().y - Font::height(font_size)) / 2) + Font::ascent(font_size);
    if (text.empty() && !has_text_focus())
        return canvas.text({left, base}, Font::fit(placeholder, font_size, room), font_size, Color::hex(0x8a7f6c));
    std::string seen = text;  // if the text is too long, its beginning is left out
    while (!seen.empty() && Font::width(seen, font_size) > room - 2)
        seen = text::substring(seen, 1);
    canvas.text({left, base}, seen, font_size, Color::hex(0xe8dcc0));
    if (has_text_focus())
        canvas.rect({left + std::ceil(Font::width(seen, font_size)) + 1, base - font_size * 0.85, 1, font_size},
                    Color::hex(0xffe08a));
}
