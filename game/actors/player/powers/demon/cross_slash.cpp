#include "game/actors/player/demon_kit.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"

namespace {

// Every so many changes of the hand the next blow is struck with both.
class CrossSlash : public Power {
public:
    using Power::Power;
    void on_hand_change() override {
        if (!reaches(_changes, val("strikes"_id)))
            return;
        _changes = 0;
        hero->weapon.dmg *= mult();
        hero->rig->swing_off();
        Combat::damage_text(hero->center() - Vec2(0, 22), "交叉斩", DemonKit::FEL_COLOR);
        Sfx::play("shadow_claw"_id, -4);
    }

private:
    int _changes = 0;
};

}  // namespace

std::unique_ptr<Power> make_cross_slash(Player* hero, Id id) { return std::make_unique<CrossSlash>(hero, id); }
