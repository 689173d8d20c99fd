#pragma once
#include "game/trade/blackjack.h"
#include "game/ui/screens/ui_screen.h"

// The table at which the gambler of the town deals twenty-one, and what he says to it. Whoever closes
// the screen in the middle of a hand stands.
class BlackjackScreen : public UiScreen {
public:
    BlackjackScreen();
    void close() override;
    void set_bet(double gold);
    void deal();
    void hit();
    void stand();
    void double_down();
    void check_cards();
    void sleeve();
    void say(Id kind);                               // the gambler has a word for everything

    Blackjack game;

protected:
    void _build() override;

private:
    void _played(Id word);
    std::string _result() const;
    void _refresh();
    void _show_table(Column* table);
    void _show_controls(Column* side);
    void _add_hand(Column* page, const Hand& cards, bool hidden);
    void _tell_fight(Column* story, int line);

    Random _random;
    Dict _talk;                                      // data/cards.json
    std::string _keeper, _said;
    Ref<Column> _check;                              // the story of a card check, while it is open
    List _fight;
    Column* _page = nullptr;
};
