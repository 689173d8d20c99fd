#pragma once
#include "game/ui/ui_kit.h"

// A sunken place with somebody in it and a few words below: what a menu shows where there is
// nothing to tell yet, so that it doesn't lie bare.
class Niche : public Panel {
public:
    Niche();
    void hold(Control* what);                           // in place of what it held
    void say(const std::string& text);

private:
    Column* _column;
    Control* _held = nullptr;
    Label* _words;
};
