#pragma once
#include "game/world/lands/ship/ship_part.h"

// Turning it lets down a cage, in which lies the mate's key, which opens the hatch. Twice while one turns
// it, the anchor's chain comes loose.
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
    Vec2 _next() const;                                    // to which he has to go: the capstan, the key, the hatch
    Sprite *_capstan = nullptr, *_cage = nullptr;
    Ref<Sprite> _key;
    Ref<SoftGlow> _shine;                                  // there
    double _turned = 0, _warned = 0;                       // s
    int _whips = 0;
};
