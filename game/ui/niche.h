#pragma once
#include "game/ui/ui_kit.h"

// A sunken panel with a picture and a short text. Screens show it in places that would otherwise be empty, for
// example while no item is selected.
class Niche : public Panel {
public:
    Niche();
    void hold(Control* what);  // replaces the picture
    void say(const std::string& text);

private:
    Column* _column;
    Control* _held = nullptr;
    Label* _words;
};
