#pragma once
#include "game/world/lands/ship/ship_part.h"

// The way into the hold is boarded up, and a gun stands in front of it. The hero must carry a keg of powder
// to the gun.
class PowderGun : public ShipPart {
public:
    void run(double delta) override;
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;
    void _exit() override;

private:
    void _lift();
    void _carry(Player* hero);
    void _load();
    void _light();
    void _burn(double delta);
    void _fire();
    void _put_back();
    Vec2 _gun() const;  // px: the gun's foot
    Ref<Sprite> _keg;
    Ref<SoftGlow> _shine;  // glow that marks the keg, or the gun while the hero carries the keg
    Vec2 _home, _offset;   // px: the keg's place; offset of its picture
    bool _carried = false;
    double _fuse = 0;  // s
};
