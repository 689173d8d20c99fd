#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"
#include "game/actors/player/skills/spell.h"

namespace {

// A spell that costs mana deals much more damage if it is cast with full mana.
class FullStrike : public Power {
public:
    using Power::Power;
    double mana_paid(double mana, const Spell* spell) override {
        if (hero->resource >= hero->resource_cap() - 0.5) {
            hero->powers->cast_factors.add(spell, val("mult"_id), id);
            hero->say("满蓝一击", {0.5, 0.65, 1}, 0);
        }
        return mana;
    }
};

}  // namespace

std::unique_ptr<Power> make_full_strike(Player* hero, Id id) { return std::make_unique<FullStrike>(hero, id); }
