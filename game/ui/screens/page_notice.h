#pragma once
#include "game/ui/screens/overlay.h"

// A page of text that the player reads while the game is paused.
class PageNotice : public Overlay {
public:
    PageNotice(std::string title, std::string text) : _title(std::move(title)), _text(std::move(text)) {}
    Signal<> closed;

protected:
    void _build() override;
    void _back() override { closed.emit(); }

private:
    std::string _title, _text;
};
