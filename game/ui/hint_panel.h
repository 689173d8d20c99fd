#pragma once
#include "game/ui/ui_kit.h"

// A panel with a picture and a short text. For example, `ItemDetail` shows it while it describes no item.
class HintPanel : public Panel {
public:
    HintPanel();
    void set_picture(Control* what);  // frees the previous picture
    void set_text(const std::string& text);

private:
    Column* _column;
    Control* _held = nullptr;
    Label* _words;
};
