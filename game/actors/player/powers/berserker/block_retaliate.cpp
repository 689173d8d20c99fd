#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"
#include "game/fx/fx_art.h"

namespace {

// When the hero blocks a hit, the enemies around him are damaged and pushed back.
class BlockRetaliate : public Power {
public:
    using Power::Power;
    void on_block() override {
        Vec2 at = hero->global_position();
        double r = val("radius"_id);
        FxArt::ring(at, "phys"_id, r);
        FxArt::flash(at, "phys"_id, r);
        for (Actor* enemy : Combat::in_circle(at, r)) {
            hero->effect_damage(enemy, hero->weapon_avg() * val("mult"_id), "fx:block_retaliate"_id);
            enemy->knockback(at.direction_to(enemy->global_position()), 12);
        }
    }
};

}  // namespace

std::unique_ptr<Power> make_block_retaliate(Player* hero, Id id) { return std::make_unique<BlockRetaliate>(hero, id); }
