#pragma once
#include "game/ui/ui_kit.h"

// The first thing one sees: a village at night, the name of the game, and the way in.
class TitleScreen : public Control {
public:
    std::string notice;                              // a golden line, gone with the next change of the login
    std::string warning;                             // another that stays
    Signal<> start_pressed;

protected:
    void _enter() override;

private:
    void _refresh();
    void _add_crash_row();
    void _add_stage();
    void _add_account_row();
    Column* _center = nullptr;
};
