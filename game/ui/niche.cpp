#include "game/ui/niche.h"

Niche::Niche() : Panel(UiKit::inset_box()) {
    expand_h = expand_v = true;
    _column = add_child(new Column(10));
    _column->align = CENTER;
    _words = _column->add_child(UiKit::paragraph("", 12, UiKit::DIM));
    _words->align = Align::CENTER;
}

void Niche::hold(Control* what) {
    if (_held)
        _held->free_now();
    _held = _column->add_child(what, 0);
    _held->fit_h = CENTER;
}

void Niche::say(const std::string& text) { _words->set_text(text); }
