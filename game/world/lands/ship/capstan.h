#pragma once
#include "game/world/lands/ship/ship_part.h"

// The capstan on the upper deck. Standing beside it for 4 s lowers a cage with the mate's key, which opens the hatch.
// Twice during this time, the anchor's chain is announced to swing around the capstan, which can kill the bodies around
// it.
class Capstan : public ShipPart {
public:
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    void _turn(double delta);
    void _announce_swing();
    void _swing_chain();
    void _drop_cage();
    void _lay_key();
    void _take_key();
    void _unlock();
    // Returns the position (px) of the object to which the hero must go next: the capstan, the key or the hatch.
    Vec2 _goal_position() const;
    Sprite *_capstan = nullptr, *_cage = nullptr;
    Ref<Sprite> _key;
    Ref<SoftGlow> _goal_glow;  // glow at `_goal_position()`
    double _turned_for = 0;    // s that the hero has turned the capstan
    double _swings_in = 0;     // s until the announced swing of the chain; 0: none is announced
    int _swings = 0;           // number of swings announced so far, without cancelled ones
};
