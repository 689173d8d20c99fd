#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"

struct PlayingCard {
    int rank = 1;  // 1 (ace) to 13 (king)
    int suit = 0;  // 0 to 3; 1 and 3 are red
};
using Hand = std::vector<PlayingCard>;

// The card game blackjack against a dealer, for gold. The hero pays his bet when the cards are dealt. Until a hand is
// finished, it is saved after each move, so the player can go on with it if the app was killed.
class Blackjack {
public:
    static constexpr double MIN_BET = 100, MAX_BET = 100'000'000;
    // The cards of all decks are shuffled anew when fewer than RESHUFFLE are left.
    static constexpr int DECKS = 4, RESHUFFLE = 20;

    // The value of a hand.
    struct HandValue {
        int total = 0;
        bool soft = false;  // true if an ace counts as 11
    };
    static HandValue value(const Hand& cards);
    static int total(const Hand& cards) { return value(cards).total; }
    static bool natural(const Hand& cards) { return cards.size() == 2 && total(cards) == 21; }
    static bool dealer_hits(const Hand& cards) { return total(cards) < 17; }
    static double unfinished_stake();  // stake of the saved hand that isn't finished; 0 if there is none
    static bool broke();               // true if the hero can't pay the lowest bet

    Blackjack();  // if an unfinished hand is saved, continues it
    void set_bet(double gold);

    // The player's moves. They return false and change nothing if the move isn't allowed or the hero can't pay for it.
    bool deal();
    bool hit();
    bool stand();
    bool double_down();
    bool can_double() const;

    void new_shoe();

    enum Phase : uint8_t { BET, PLAY, DONE };
    Phase phase = BET;
    double bet = 1000, stake = 0;  // in gold: the bet for the next hand, and what the hero has paid for this one
    Hand player, dealer;
    Hand shoe;  // the shuffled cards; the last one is drawn first

    // The result, once `phase` is DONE:
    Id outcome;       // "bj", "win", "push", "lose", "bust" or "dealer_bj"
    double back = 0;  // gold that the hero got, including his stake

private:
    PlayingCard _draw_card();
    void _save_hand();
    void _settle();

    Random _random;
};
