#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"

struct PlayingCard {
    int rank = 1;  // 1 to 13
    int suit = 0;  // 0 to 3; the odd ones are red
};
using Hand = std::vector<PlayingCard>;

// Blackjack against a dealer, for the hero's gold. The stake is paid when the cards are dealt. The hand is
// saved at the same time, so if the app is closed, the player goes on with the same cards.
class Blackjack {
public:
    static constexpr double MIN_BET = 100, MAX_BET = 100'000'000;
    static constexpr int DECKS = 4, RESHUFFLE = 20;  // the shoe is refilled at fewer than RESHUFFLE cards

    struct Worth {
        int total = 0;
        bool soft = false;  // an ace counts 11
    };
    static Worth value(const Hand& cards);
    static int total(const Hand& cards) { return value(cards).total; }
    static bool natural(const Hand& cards) { return cards.size() == 2 && total(cards) == 21; }
    static bool dealer_hits(const Hand& cards) { return total(cards) < 17; }
    static double waiting_stake();  // of a hand that wasn't finished; 0: there is none
    static bool broke();            // the hero can't pay the lowest bet

    Blackjack();  // continues an unfinished hand
    void set_bet(double gold);

    // These return false, and change nothing, if the move isn't allowed now or the gold is missing.
    bool deal();
    bool hit();
    bool stand();
    bool double_down();
    bool can_double() const;

    void new_shoe();

    enum Phase : uint8_t { BET, PLAY, DONE };
    Phase phase = BET;
    double bet = 1000, stake = 0;  // gold
    Hand player, dealer;
    Hand shoe;  // cards are drawn from its end

    // Set once the hand is finished:
    Id outcome;       // "bj", "win", "push", "lose", "bust" or "dealer_bj"
    double back = 0;  // gold paid back, including the stake

private:
    PlayingCard _draw_card();
    void _keep_hand();
    void _settle();

    Random _random;
};
