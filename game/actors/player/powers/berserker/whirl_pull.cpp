#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/skill.h"

namespace {

// Hits of the skill "whirlwind" pull enemies towards the hero, but not heavy ones, such as elites and bosses.
class WhirlPull : public Power {
public:
    using Power::Power;
    void on_hit(const HeroHit& hit) override {
        if (!hit.spell && hero->action && hero->action->id == "whirlwind"_id && !hit.target->dead &&
            !hit.target->heavy())
            hit.target->knockback(hit.target->global_position().direction_to(hero->global_position()), val("pull"_id));
    }
};

}  // namespace

std::unique_ptr<Power> make_whirl_pull(Player* hero, Id id) { return std::make_unique<WhirlPull>(hero, id); }
