#include "game/ui/hint_panel.h"

HintPanel::HintPanel() : Panel(UiKit::inset_box()) {
    expand_h = expand_v = true;
    _column = add_child(new Column(10));
    _column->align = CENTER;
    _words = _column->add_child(UiKit::paragraph("", 12, UiKit::DIM));
    _words->align = Align::CENTER;
}

void HintPanel::set_picture(Control* what) {
    if (_held)
        _held->free_now();
    _held = _column->add_child(what, 0);
    _held->fit_h = CENTER;
}

void HintPanel::set_text(const std::string& text) { _words->set_text(text); }
