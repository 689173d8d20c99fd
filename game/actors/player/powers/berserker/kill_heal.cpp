#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// Each kill heals him.
class KillHeal : public Power {
public:
    using Power::Power;
    void on_kill(Actor*) override {
        if (hero->can_heal())
            hero->life = std::min(hero->life + hero->max_life * val("heal"_id), hero->max_life);
    }
};

}  // namespace

std::unique_ptr<Power> make_kill_heal(Player* hero, Id id) { return std::make_unique<KillHeal>(hero, id); }
