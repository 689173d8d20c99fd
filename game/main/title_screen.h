#pragma once
#include "game/ui/ui_kit.h"

// The first screen of the game: the title picture, the name of the game, and the start button.
class TitleScreen : public Control {
public:
    std::string notice;   // a message to the player; it disappears when the stage of `TapLogin` changes
    std::string warning;  // another message, which stays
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
