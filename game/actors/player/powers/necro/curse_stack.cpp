#include "game/actors/monsters/monster.h"
#include "game/actors/player/powers/power.h"

namespace {

// Spells deal more damage for each curse on their target.
class CurseStack : public Power {
public:
    using Power::Power;
    double hit_factor(const HeroHit& hit) override {
        const Monster* monster = hit.spell ? dynamic_cast<const Monster*>(hit.target) : nullptr;
        return monster ? 1 + val("step"_id) * strength() * monster->curse_count() : 1;
    }
};

}  // namespace

std::unique_ptr<Power> make_curse_stack(Player* hero, Id id) { return std::make_unique<CurseStack>(hero, id); }
