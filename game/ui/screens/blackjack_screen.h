#pragma once
#include "game/trade/blackjack.h"
#include "game/ui/screens/ui_screen.h"

// The table at which the player plays blackjack against the town's gambler, who comments on the game. Closing the
// screen during a hand counts as standing.
class BlackjackScreen : public UiScreen {
public:
    BlackjackScreen();
    void close() override;
    void set_bet(double gold);
    void deal();
    void hit();
    void stand();
    void double_down();
    void check_cards();  // the player demands a check of the cards
    void sleeve();       // the player searches the gambler's sleeves; only shows a text
    void say(Id kind);   // chooses a random line of the gambler for this event; `_refresh` shows it

    Blackjack game;

protected:
    void _build() override;

private:
    void _after_move(Id word);
    std::string _result() const;
    void _refresh();
    void _show_table(Column* table);
    void _show_controls(Column* side);
    void _add_hand(Column* page, const Hand& cards, bool hidden);
    void _tell_fight(Column* story, int line);

    Random _random;
    Dict _talk;  // the gambler's lines, from data/cards.json
    std::string _keeper, _comment;
    Ref<Column> _check_popup;  // the popup of `check_cards`; null while it is closed
    List _fight;
    Column* _page = nullptr;
};
