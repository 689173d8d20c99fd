#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// The hero's kills heal him.
class KillHeal : public Power {
public:
    using Power::Power;
    void on_kill(Actor*) override { hero->heal(hero->max_life * val("heal"_id)); }
};

}  // namespace

std::unique_ptr<Power> make_kill_heal(Player* hero, Id id) { return std::make_unique<KillHeal>(hero, id); }
