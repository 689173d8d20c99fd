#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/spell.h"

namespace {

// The faster the hero casts lightning spells, the less mana they cost, down to a minimum.
class QuickCost : public Power {
public:
    using Power::Power;
    double mana_needed(double mana, const Spell* spell) const override {
        if (spell->elem != "light"_id)
            return mana;
        return mana * (1 - std::min((hero->spam_speed() - 1) * 10 * val("per_tenth"_id) * strength(), val("most"_id)));
    }
};

}  // namespace

std::unique_ptr<Power> make_quick_cost(Player* hero, Id id) { return std::make_unique<QuickCost>(hero, id); }
