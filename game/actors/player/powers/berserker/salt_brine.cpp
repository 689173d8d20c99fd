#include "game/actors/monsters/monster.h"
#include "game/actors/player/powers/power.h"

namespace {

// Weapon hits chill monsters, and deal more damage to monsters that are already chilled.
class SaltBrine : public Power {
public:
    using Power::Power;
    double hit_factor(const HeroHit& hit) override {
        const Monster* monster = _struck(hit);
        return monster && monster->chill_left > 0 ? val("mult"_id) : 1;
    }
    void on_hit(const HeroHit& hit) override {
        if (Monster* monster = _struck(hit); monster && !monster->dead)
            monster->chill(val("slow"_id), val("time"_id));
    }

private:
    static Monster* _struck(const HeroHit& hit) { return hit.spell ? nullptr : dynamic_cast<Monster*>(hit.target); }
};

}  // namespace

std::unique_ptr<Power> make_salt_brine(Player* hero, Id id) { return std::make_unique<SaltBrine>(hero, id); }
