#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/fx/fx_art.h"

namespace {

// A monster near the hero can freeze when it deals a physical hit to him. This happens at most once in a certain time.
class IceArmor : public Power {
public:
    using Power::Power;
    void on_physical_hit_taken(Actor* attacker) override {
        Monster* monster = dynamic_cast<Monster*>(attacker);
        if (!monster || monster->dead || now() < _ready || monster->distance_to(hero) > val("range"_id))
            return;
        _ready = cooldown_end("every"_id);
        if (!monster->freeze(val("freeze"_id) * strength()))
            return;
        FxArt::spark_hit(monster->center(), "cold"_id, {0, -1}, 5);
        hero->say("冰甲", ICE, 0);
    }

private:
    double _ready = 0;
};

}  // namespace

std::unique_ptr<Power> make_ice_armor(Player* hero, Id id) { return std::make_unique<IceArmor>(hero, id); }
