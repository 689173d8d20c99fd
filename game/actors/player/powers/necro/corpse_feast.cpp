#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"

namespace {

// The hero slowly heals while there is a corpse near him.
class CorpseFeast : public Power {
public:
    using Power::Power;
    void tick(double delta) override {
        if (hero->life >= hero->max_life)
            return;
        _wait -= delta;
        if (_wait > 0)
            return;
        _wait = EVERY;
        if (!Combat::corpses_near(hero->global_position(), val("radius"_id)).empty())
            hero->heal(hero->max_life * val("heal"_id) * strength() * EVERY);
    }

private:
    static constexpr double EVERY = 0.5;  // s between two steps of healing
    double _wait = 0;
};

}  // namespace

std::unique_ptr<Power> make_corpse_feast(Player* hero, Id id) { return std::make_unique<CorpseFeast>(hero, id); }
