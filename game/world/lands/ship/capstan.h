#pragma once
#include "game/world/lands/ship/ship_part.h"

// The capstan on the upper deck. Turning it lowers a cage with the mate's key, which opens the hatch. Twice
// while the hero turns it, the anchor's chain comes loose and kills everybody around the capstan.
class Capstan : public ShipPart {
public:
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    void _turn(double delta);
    void _warn();
    void _whip();
    void _drop_cage();
    void _lay_key();
    void _take_key();
    void _unlock();
    // Position (px) of the object that the hero needs next: the capstan, the key or the hatch.
    Vec2 _next() const;
    Sprite *_capstan = nullptr, *_cage = nullptr;
    Ref<Sprite> _key;
    Ref<SoftGlow> _shine;             // glow at `_next()`
    double _turned = 0, _warned = 0;  // s
    int _whips = 0;
};
