#include "engine/values/random.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// Some hits on the hero, chosen at random, do no damage, and some do double damage.
class GamblePower : public Power {
public:
    using Power::Power;
    double adjust_damage_taken(double amount) override {
        double luck = Random::shared().real(), dodge = val("dodge"_id) * strength();
        if (luck < dodge) {
            hero->say("躲过", GOLD, 0.3);
            return 0;
        }
        if (luck >= dodge + val("double"_id))
            return amount;
        hero->say("倒霉", RED, 0.3);
        return amount * 2;
    }
};

}  // namespace

std::unique_ptr<Power> make_gamble(Player* hero, Id id) { return std::make_unique<GamblePower>(hero, id); }
