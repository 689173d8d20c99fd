#pragma once
#include "game/ui/screens/ui_screen.h"

// The screen for hiring mercenaries, with a card for each kind.
class MercScreen : public UiScreen {
public:
    MercScreen() { title = "雇佣 · 老雷格"; }

protected:
    void _build() override;

private:
    static constexpr double CARD_SEP = 6;  // px
    Control* _card(const struct MercKind& kind);
    void _hire(const MercKind& kind, int cost);
};
