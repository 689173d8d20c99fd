#pragma once
#include "game/world/lands/ship/ship_part.h"

// Boards close the way into the hold, and a gun stands before them. Its powder has to be carried there.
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
    Vec2 _gun() const;                                     // its foot
    Ref<Sprite> _keg;
    Ref<SoftGlow> _shine;                                  // on the keg; while he carries it, on the gun
    Vec2 _home, _offset;                                   // of the keg and its picture
    bool _carried = false;
    double _fuse = 0;                                      // s
};
