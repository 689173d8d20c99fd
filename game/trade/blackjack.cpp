#include "game/trade/blackjack.h"

#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"

#include <algorithm>
#include <cmath>

namespace {

List to_save(const Hand& cards) {
    List saved;
    for (PlayingCard card : cards)
        saved.add(List{card.rank, card.suit});
    return saved;
}

Hand from_save(const List& saved) {
    constexpr size_t MOST = 21;  // a save file may contain anything, but a hand never has more cards than this
    Hand cards;
    for (const Value& card : saved)
        if (cards.size() < MOST)
            cards.push_back(
                {std::clamp(card.list().get(0).whole(), 1, 13), std::clamp(card.list().get(1).whole(), 0, 3)});
    return cards;
}

}  // namespace

Blackjack::HandValue Blackjack::value(const Hand& cards) {
    int sum = 0;
    bool ace = false;
    for (PlayingCard card : cards) {
        sum += std::min(card.rank, 10);
        ace = ace || card.rank == 1;
    }
    return ace && sum + 10 <= 21 ? HandValue{sum + 10, true} : HandValue{sum, false};
}

double Blackjack::unfinished_stake() { return SaveManager::get().current.dict("bj_hand"_id).num("stake"_id); }
bool Blackjack::broke() { return !Purse::can_pay(MIN_BET); }

Blackjack::Blackjack() {
    const Dict& hero = SaveManager::get().current;
    bet = std::clamp(hero.num("bj_bet"_id, bet), MIN_BET, MAX_BET);
    if (unfinished_stake() <= 0)
        return;
    Dict kept = hero.dict("bj_hand"_id);
    stake = std::min(unfinished_stake(), MAX_BET);
    player = from_save(kept.list("player"_id));
    dealer = from_save(kept.list("dealer"_id));
    for (Hand* cards : {&player, &dealer})
        while (cards->size() < 2)  // if the save file was damaged, cards can be missing
            cards->push_back(_draw_card());
    phase = PLAY;
}

void Blackjack::new_shoe() {
    shoe.clear();
    for (int deck = 0; deck < DECKS; deck++)
        for (int suit = 0; suit < 4; suit++)
            for (int rank = 1; rank <= 13; rank++)
                shoe.push_back({rank, suit});
    _random.shuffle(shoe);
}

PlayingCard Blackjack::_draw_card() {
    if (int(shoe.size()) < RESHUFFLE)
        new_shoe();
    PlayingCard card = shoe.back();
    shoe.pop_back();
    return card;
}

void Blackjack::_save_hand() {
    SaveManager::get().current["bj_hand"_id] =
        Dict{{"stake", stake}, {"player", to_save(player)}, {"dealer", to_save(dealer)}};
    SaveManager::get().save_current();
}

void Blackjack::set_bet(double gold) {
    bet = std::clamp(gold, MIN_BET, std::max(MIN_BET, std::min(MAX_BET, Purse::gold())));
}

bool Blackjack::deal() {
    if (phase == PLAY || !Purse::pay(bet))
        return false;
    stake = bet;
    SaveManager::get().current["bj_bet"_id] = bet;
    player.clear();
    dealer.clear();
    for (int i = 0; i < 2; i++) {
        player.push_back(_draw_card());
        dealer.push_back(_draw_card());
    }
    phase = PLAY;
    if (natural(player) || natural(dealer))
        _settle();
    else
        _save_hand();
    return true;
}

bool Blackjack::hit() {
    if (phase != PLAY)
        return false;
    player.push_back(_draw_card());
    if (total(player) > 21)
        _settle();
    else if (total(player) == 21)
        stand();
    else
        _save_hand();
    return true;
}

bool Blackjack::stand() {
    if (phase != PLAY)
        return false;
    while (dealer_hits(dealer))
        dealer.push_back(_draw_card());
    _settle();
    return true;
}

bool Blackjack::can_double() const { return phase == PLAY && player.size() == 2 && Purse::can_pay(stake); }

bool Blackjack::double_down() {
    if (!can_double())
        return false;
    Purse::pay(stake);
    stake *= 2;
    player.push_back(_draw_card());
    if (total(player) > 21)
        _settle();
    else
        stand();
    return true;
}

void Blackjack::_settle() {
    int player_total = total(player), dealer_total = total(dealer);
    bool player_natural = natural(player), dealer_natural = natural(dealer);
    auto end = [this](Id how, double gold) {
        outcome = how;
        back = gold;
    };
    if (player_natural && dealer_natural)
        end("push", stake);
    else if (player_natural)
        end("bj", stake + std::floor(stake * 3 / 2));
    else if (dealer_natural)
        end("dealer_bj", 0);
    else if (player_total > 21)
        end("bust", 0);
    else if (dealer_total > 21 || player_total > dealer_total)
        end("win", 2 * stake);
    else if (player_total == dealer_total)
        end("push", stake);
    else
        end("lose", 0);
    Purse::earn(back);
    SaveManager::get().current.erase("bj_hand"_id);
    SaveManager::get().save_current();
    phase = DONE;
}
