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
    void _point();                                         // at those he has read of, or at the chest
    void _take(int coin);
    void _give_back();
    Sprite* _chest = nullptr;
    Ref<Sprite> _in_the_water;
    Ref<Node> _shine[4];                                   // on each coin's place and on the chest
    double _reminds_in = 0;                                // s
};
