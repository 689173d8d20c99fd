#include "game/actors/monsters/monster.h"
#include "game/actors/player/powers/power.h"

namespace {

// Hits by lightning spells raise the damage of the next lightning hits on the same monster, up to a limit.
class ShockStack : public Power {
public:
    using Power::Power;
    double hit_factor(const HeroHit& hit) override {
        const Monster* monster = _struck(hit);
        return monster ? 1 + val("step"_id) * strength() * _stacks(monster) : 1;
    }
    void on_hit(const HeroHit& hit) override {
        if (Monster* monster = _struck(hit)) {
            monster->set_mark("shock_n"_id, std::min(_stacks(monster) + 1, int(val("most"_id))));
            monster->set_mark("shock_until"_id, time_after(val("time"_id)));
        }
    }

private:
    static Monster* _struck(const HeroHit& hit) {
        return hit.spell && hit.elem == "light"_id ? dynamic_cast<Monster*>(hit.target) : nullptr;
    }
    int _stacks(const Monster* monster) const {
        return monster->mark("shock_until"_id).num() > now() ? monster->mark("shock_n"_id).whole() : 0;
    }
};

}  // namespace

std::unique_ptr<Power> make_shock_stack(Player* hero, Id id) { return std::make_unique<ShockStack>(hero, id); }
