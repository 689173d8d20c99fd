#include "game/actors/monsters/monster.h"
#include "game/actors/player/demon_kit.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"

namespace {

// Monsters that die in the hero's immolation aura, or just outside, explode.
class FelBurst : public Power {
public:
    using Power::Power;
    void on_monster_death(Monster* monster) override {
        if (!hero->demon || !hero->demon->immolate_on ||
            monster->distance_to(hero) > hero->demon->immolate_radius() + 16)
            return;
        Vec2 at = monster->global_position();
        double amount = hero->demon->burn_amount(val("seconds"_id)) * strength();
        FxArt::explode(at, 44.8, "toxic"_id);
        FxAtmos::motes(at, 20, 6, "toxic"_id);
        Sfx::play("demon_fireball_hit"_id, -6, 0.15);
        for (Actor* enemy : Combat::in_circle(at, val("radius"_id)))
            if (Combat::awake(enemy))
                hero->dot_hit(enemy, amount, "fire"_id, "fx:fel_burst"_id);
    }
};

}  // namespace

std::unique_ptr<Power> make_fel_burst(Player* hero, Id id) { return std::make_unique<FelBurst>(hero, id); }
