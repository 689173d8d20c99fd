#pragma once
#include "game/ui/screens/overlay.h"

// The pause menu: continue, settings, change the hero, or quit.
class PauseMenu : public Overlay {
public:
    std::string region_title;
    double session_time = 0;  // s
    Signal<> resumed, settings_requested, to_char_select, quit_game;

    // Saves the hero and returns null. If that fails, asks the player whether to leave anyway, and returns the
    // question; `leave` is called if the player agrees.
    static Control* question_if_unsaved(Node* parent, std::function<void()> leave);

protected:
    void _build() override;
    void _back() override { resumed.emit(); }

private:
    // Saves the hero and emits `signal`; if saving fails, emits it only if the player agrees.
    void _leave(Signal<>& signal);
};
