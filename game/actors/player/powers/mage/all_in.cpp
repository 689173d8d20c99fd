#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"
#include "game/actors/player/skills/spell.h"

namespace {

// A spell that costs mana uses up all the mana that the hero has. The more he had, the more damage the spell deals.
class AllIn : public Power {
public:
    using Power::Power;
    double mana_paid(double mana, const Spell* spell) override {
        double factor = std::max(hero->cost_mult(), 0.01);
        if (hero->resource <= mana * factor)
            return mana;
        hero->powers->cast_factors.add(
            spell, 1 + val("more"_id) * std::clamp(hero->resource / std::max(hero->resource_cap(), 1.0), 0.0, 1.0), id);
        return hero->resource / factor;
    }
};

}  // namespace

std::unique_ptr<Power> make_all_in(Player* hero, Id id) { return std::make_unique<AllIn>(hero, id); }
