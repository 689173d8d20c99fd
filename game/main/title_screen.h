#pragma once
#include "game/ui/ui_kit.h"

// The first screen of the game: the title picture, the name of the game, and the start button.
class TitleScreen : public Control {
public:
    std::string notice;   // message in gold; removed when the player's login state changes
    std::string warning;  // second message, which stays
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
