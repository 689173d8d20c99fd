#include "game/actors/monsters/monster.h"
#include "game/actors/player/powers/power.h"
#include "game/fx/fx_art.h"

namespace {

// Weapon hits on an elite, a champion or a boss make it take more damage for a while.
class Lockbreaker : public Power {
public:
    using Power::Power;
    void on_hit(const HeroHit& hit) override {
        Monster* monster = hit.spell ? nullptr : dynamic_cast<Monster*>(hit.target);
        if (!monster || monster->dead || !(monster->heavy() || monster->champion))
            return;
        int most = int(val("most"_id)),
            stacks = monster->mark("lock_until"_id).num() > now() ? monster->mark("lock_n"_id).whole() : 0;
        stacks = std::min(stacks + 1, most);
        monster->set_mark("lock_n"_id, stacks);
        monster->set_mark("lock_until"_id, time_after(val("time"_id)));
        monster->apply_vulnerable(val("step"_id) * stacks, val("time"_id));
        if (stacks == most)
            FxArt::spark_hit(monster->center(), "gold"_id, {0, -1}, 6);
    }
};

}  // namespace

std::unique_ptr<Power> make_lockbreaker(Player* hero, Id id) { return std::make_unique<Lockbreaker>(hero, id); }
