#pragma once
#include "game/world/lands/ship/ship_part.h"

// A puzzle on the ship: the hero must find three cursed coins on different decks, and return them to their chest in the
// hold. The pages of the captain's log tell where the coins are, but he can also find them without the log.
class CursedCoins : public ShipPart {
public:
    static std::string goal(const ShipDeeds& deeds);  // text for the quest tracker, until the coins are in the chest
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    Vec2 _coin_position(int coin) const;
    // Returns where the hero must go next for this coin (px): to its page of the captain's log, then to the coin
    // itself. NOWHERE if he has the coin, or if he has read the page but the coin is still under water.
    Vec2 _goal_position(int coin) const;
    void _update_glows();
    void _take(int coin);
    void _return_coins();
    Sprite* _chest = nullptr;
    Ref<Sprite> _sunken_coin;     // the coin in the hold; hidden until the water is pumped out
    Ref<SoftGlow> _goal_glow[4];  // glows at `_goal_position()` of each coin, and at the chest
    double _reminds_in = 0;       // s until the chest can tell the player again how many coins are missing
};
