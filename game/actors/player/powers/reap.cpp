#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// The hero's hits can kill monsters that have little life left, whatever damage they deal otherwise. Elites and bosses
// with little life take more damage instead.
class Reap : public Power {
public:
    using Power::Power;
    double hit_factor(const HeroHit& hit) override {
        const Monster* monster = _weakened(hit.target);
        return monster && _is_elite(monster) ? mult("strong"_id) : 1;
    }
    double final_damage(double amount, const HeroHit& hit) const override {
        const Monster* monster = _weakened(hit.target);
        if (!monster || _is_elite(monster) || monster->prm("hit_frac"_id, 1) < 1)
            return amount;
        return std::max(amount, std::min((monster->life + 1) / monster->incoming_scale(hit.elem), hero->pct_cap()));
    }

private:
    const Monster* _weakened(const Actor* target) const {
        const Monster* monster = dynamic_cast<const Monster*>(target);
        return monster && !monster->dead && monster->life <= monster->max_life * val("below"_id) * strength() ? monster
                                                                                                              : nullptr;
    }
    static bool _is_elite(const Monster* monster) { return monster->heavy() || monster->is_boss(); }
};

}  // namespace

std::unique_ptr<Power> make_reap(Player* hero, Id id) { return std::make_unique<Reap>(hero, id); }
