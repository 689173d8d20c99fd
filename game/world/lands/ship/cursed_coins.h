#pragma once
#include "game/world/lands/ship/ship_part.h"

// A puzzle on the ship: the hero must find three cursed coins, hidden in different places, and return them to
// their chest. The captain's log tells where to look, but the hero may take a coin without having read it.
class CursedCoins : public ShipPart {
public:
    static std::string goal(const ShipDeeds& deeds);  // text for the quest tracker while the hero looks for the coins
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    Vec2 _place(int coin) const;
    // Position (px) to which the hero must go next for this coin: first its page of the captain's log, then
    // the coin itself. NOWHERE if he has the coin, or must pump the ship dry first.
    Vec2 _next(int coin) const;
    void _point();
    void _take(int coin);
    void _give_back();
    Sprite* _chest = nullptr;
    Ref<Sprite> _in_the_water;
    Ref<SoftGlow> _shine[4];  // glows at `_next()` of each coin, and at the chest
    double _reminds_in = 0;   // s until the player is reminded of the coins
};
