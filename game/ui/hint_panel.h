#pragma once
#include "game/ui/ui_kit.h"

// A sunken panel with a picture and a short text. Screens show it in places that would otherwise be empty, for
// example while no item is selected.
class HintPanel : public Panel {
public:
    HintPanel();
    void set_picture(Control* what);  // replaces the picture
    void set_text(const std::string& text);

private:
    Column* _column;
    Control* _held = nullptr;
    Label* _words;
};
