#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"
#include "game/fx/fx_art.h"

namespace {

// When a lightning spell hits a burning monster, the monster stops burning and takes part of the remaining fire damage
// at once.
class Overload : public Power {
public:
    using Power::Power;
    void on_hit(const HeroHit& hit) override {
        Monster* monster = hit.spell && hit.elem == "light"_id ? dynamic_cast<Monster*>(hit.target) : nullptr;
        if (!monster || monster->dead || monster->burn_stacks <= 0)
            return;
        double due = monster->consume_burn().second;
        FxArt::explode(monster->global_position(), 38.4, "fire"_id);
        Combat::damage_text(monster->center() - Vec2(0, 16), "超载", {1, 0.6, 0.25});
        hero->effect_damage(monster, due * val("share"_id), "fx:overload"_id);
    }
};

}  // namespace

std::unique_ptr<Power> make_overload(Player* hero, Id id) { return std::make_unique<Overload>(hero, id); }
