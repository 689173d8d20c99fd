#include "game/actors/monsters/monster.h"
#include "game/actors/player/powers/power.h"

namespace {

// Spells deal more damage to monsters that are burning, shocked, and chilled or frozen at the same time.
class ElemBreak : public Power {
public:
    using Power::Power;
    double hit_factor(const HeroHit& hit) override {
        const Monster* monster = hit.spell ? dynamic_cast<const Monster*>(hit.target) : nullptr;
        bool all = monster && monster->burn_stacks > 0 && (monster->chill_left > 0 || monster->freeze_left > 0) &&
                   monster->shock_left > 0;
        return all ? mult() : 1;
    }
};

}  // namespace

std::unique_ptr<Power> make_elem_break(Player* hero, Id id) { return std::make_unique<ElemBreak>(hero, id); }
