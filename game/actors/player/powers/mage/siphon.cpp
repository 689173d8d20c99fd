#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// The hero gets some mana back when his spells hit shocked monsters. If many are hit at once, only some of them count.
class Siphon : public Power {
public:
    using Power::Power;
    void on_hit(const HeroHit& hit) override {
        const Monster* monster = hit.spell ? dynamic_cast<const Monster*>(hit.target) : nullptr;
        if (monster && monster->shock_left > 0 && _hit_limit.take(int(val("most"_id))))
            hero->gain_resource(hero->resource_cap() * val("mana"_id));
    }

private:
    HitLimit _hit_limit;
};

}  // namespace

std::unique_ptr<Power> make_siphon(Player* hero, Id id) { return std::make_unique<Siphon>(hero, id); }
