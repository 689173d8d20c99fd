#pragma once
#include "game/ui/screens/overlay.h"

// The game stands still: on, settings, or out.
class PauseMenu : public Overlay {
public:
    std::string region_title;
    double session_time = 0;                         // s
    Signal<> resumed, settings_requested, to_char_select, quit_game;

    // Saves the hero. When the disk refuses, the player is asked whether he leaves all the same;
    // none: all is saved.
    static Control* question_if_unsaved(Node* parent, std::function<void()> leave);

protected:
    void _build() override;
    void _back() override { resumed.emit(); }

private:
    void _leave(Signal<>& way);                      // once he is saved, or if the player insists
};
