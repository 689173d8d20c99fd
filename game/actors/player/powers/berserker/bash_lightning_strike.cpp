#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/skill.h"
#include "game/fx/fx_art.h"
#include "game/fx/links/fx_bolt.h"

namespace {

// Lightning strikes each enemy that the skill "bash" hits.
class BashLightningStrike : public Power {
public:
    using Power::Power;
    void on_hit(const HeroHit& hit) override {
        if (hit.spell || !hero->action || hero->action->id != "bash"_id)
            return;
        Vec2 at = hit.target->center();
        FxBolt::link(at - Vec2(0, 120), {}, hit.target, 0.2);
        FxArt::zaps(at, "light"_id, 3, 8);
        FxArt::flash(at, "light"_id, 40);
        hero->effect_damage(hit.target, hit.amount * val("share"_id), "fx:bash_lightning_strike"_id);
    }
};

}  // namespace

std::unique_ptr<Power> make_bash_lightning_strike(Player* hero, Id id) {
    return std::make_unique<BashLightningStrike>(hero, id);
}
