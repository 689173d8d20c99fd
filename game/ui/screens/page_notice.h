#pragma once
#include "game/ui/screens/overlay.h"

// A popup with a longer text for the player, such as the rules of a land.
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
