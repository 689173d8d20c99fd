#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/ui/screens/ui_screen.h"

struct PlayingCard {
    int rank = 1;                                    // 1 to 13
    int suit = 0;                                    // 0 to 3; the odd ones are red
};
using Hand = std::vector<PlayingCard>;

// Twenty-one against the gambler of the town, for gold. The stake leaves the purse with the deal;
// whoever closes the screen in the middle of a hand stands. The hand is saved with it: when the game
// ends over a call, the next visit goes on with the same cards.
class BlackjackScreen : public UiScreen {
public:
    static constexpr double MIN_BET = 100, MAX_BET = 100'000'000;
    static constexpr int DECKS = 4, RESHUFFLE = 20;  // cards left in the shoe

    struct Worth {
        int total = 0;
        bool soft = false;                           // an ace counts 11
    };
    static Worth value(const Hand& cards);
    static int total(const Hand& cards) { return value(cards).total; }
    static bool natural(const Hand& cards) { return cards.size() == 2 && total(cards) == 21; }
    static bool dealer_hits(const Hand& cards) { return total(cards) < 17; }
    static std::string card_name(PlayingCard card);
    static double waiting_stake();                   // of a hand that was never played to its end; 0: there is none

    BlackjackScreen();
    void close() override;
    void set_bet(double gold);
    void deal();
    void hit();
    void stand();
    void double_down();
    bool can_double() const;
    void check_cards();
    void sleeve();
    void say(Id kind);                               // the gambler has a word for everything

    enum Phase : uint8_t { BET, PLAY, DONE };
    Phase phase = BET;
    double bet = 1000, stake = 0;                    // gold
    Hand player, dealer;
    Hand shoe;                                       // drawn from its end

protected:
    void _build() override;

private:
    PlayingCard _draw_card();
    void _new_shoe();
    void _keep_hand();
    void _take_up_hand();
    void _settle();
    void _refresh();
    void _show_table(Column* table);
    void _show_controls(Column* side);
    void _add_hand(Column* page, const Hand& cards, bool hidden);
    void _tell_fight(Column* story, int line);

    Random _random;
    Dict _talk;                                      // data/cards.json
    std::string _keeper, _said, _message;
    Color _message_color;
    Ref<Column> _check;                              // the story of a card check, while it is open
    List _fight;
    Column* _page = nullptr;
};
