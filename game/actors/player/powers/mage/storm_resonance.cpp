#include "game/actors/player/player.h"
#include "game/actors/player/powers/mage/lightning_count.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/links/fx_bolt.h"

namespace {

// After a certain number of lightning spells, an additional bolt of lightning can hit the enemy nearest to the hero.
class StormResonance : public Power {
public:
    using Power::Power;
    void on_cast(const Spell* spell) override {
        if (!_lightning.due(spell, val("casts"_id)))
            return;
        Actor* target = Combat::nearest(hero->global_position(), val("range"_id));
        if (!target || target->dead || !Combat::awake(target))
            return;
        FxBolt::link(target->global_position() - Vec2(0, 150), {}, target, 0.25);
        FxArt::flash(target->center(), "light"_id, 60, 1.2, 0.35);
        FxArt::zaps(target->center(), "light"_id, 4, 10);
        Sfx::play("thunder_strike"_id, -5, 0.1);
        hero->spell_hit(target, hero->spell_avg() * val("mult"_id), "light"_id, {"范围"});
    }

private:
    LightningCount _lightning;
};

}  // namespace

std::unique_ptr<Power> make_storm_resonance(Player* hero, Id id) { return std::make_unique<StormResonance>(hero, id); }
