#pragma once
#include "game/world/lands/ship/ship_part.h"

// The temple's three coins, each where somebody wanted to be rid of it, and the chest that wants them
// back. The captain's log only tells where to look: who finds one without it may take it.
class CursedCoins : public ShipPart {
public:
    static std::string goal(const ShipDeeds& deeds);       // while he looks for them
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    Vec2 _place(int coin) const;
    Vec2 _next(int coin) const;                            // where he has to go for it: to its page, then its place; NOWHERE: he has it, or first has to pump
    void _point();
    void _take(int coin);
    void _give_back();
    Sprite* _chest = nullptr;
    Ref<Sprite> _in_the_water;
    Ref<SoftGlow> _shine[4];                               // there, for each coin, and on the chest
    double _reminds_in = 0;                                // s
};
