#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// The hero's hits kill monsters that have little life left. Elites and bosses with little life take more damage
// instead.
class Reap : public Power {
public:
    using Power::Power;
    double strike(const HeroHit& hit) override {
        const Monster* monster = _ripe(hit.target);
        return monster && _strong(monster) ? mult("strong"_id) : 1;
    }
    double harm(double amount, const HeroHit& hit) const override {
        const Monster* monster = _ripe(hit.target);
        if (!monster || _strong(monster) || monster->prm("hit_frac"_id, 1) < 1)
            return amount;
        return std::max(amount, std::min((monster->life + 1) / monster->incoming_scale(hit.elem), hero->pct_cap()));
    }

private:
    const Monster* _ripe(const Actor* target) const {
        const Monster* monster = dynamic_cast<const Monster*>(target);
        return monster && !monster->dead && monster->life <= monster->max_life * val("below"_id) * k() ? monster
                                                                                                       : nullptr;
    }
    static bool _strong(const Monster* monster) { return monster->heavy() || monster->is_boss(); }
};

}  // namespace

std::unique_ptr<Power> make_reap(Player* hero, Id id) { return std::make_unique<Reap>(hero, id); }
