#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/skill.h"

namespace {

// Hits of the skill "whirlwind" give rage. If many enemies are hit at once, only some of them count.
class WhirlwindHitRage : public Power {
public:
    using Power::Power;
    void on_hit(const HeroHit& hit) override {
        if (!hit.spell && hero->action && hero->action->id == "whirlwind"_id && _hit_limit.take(int(val("most"_id))))
            hero->gain_resource(val("rage"_id));
    }

private:
    HitLimit _hit_limit;
};

}  // namespace

std::unique_ptr<Power> make_whirlwind_hit_rage(Player* hero, Id id) {
    return std::make_unique<WhirlwindHitRage>(hero, id);
}
