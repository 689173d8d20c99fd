#pragma once
#include "game/world/lands/ship/ship_part.h"

// The cannon that opens the hold. The hatch to the hold is nailed shut with boards, and the hero must carry a powder
// keg to the cannon in front of it. The cannon then fires and destroys the boards.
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
    void _light_fuse();
    void _burn_fuse(double delta);
    void _fire();
    void _put_back();
    Vec2 _gun_position() const;  // px: position of the cannon's foot
    Ref<Sprite> _keg;
    Ref<SoftGlow> _goal_glow;     // glow at the cannon while the keg is carried or its fuse burns, else at the keg
    Vec2 _keg_home, _keg_offset;  // px: where the keg stands at first; offset of its sprite there
    bool _carried = false;
    double _fuse = 0;  // s until the cannon fires; 0: it isn't loaded
};
