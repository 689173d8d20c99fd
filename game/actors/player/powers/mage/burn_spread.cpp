#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"
#include "game/fx/fx_spell.h"
#include "game/fx/links/fx_bolt.h"

namespace {

// When a burning monster dies, its fire jumps to the nearest other monster in range, if there is one.
class BurnSpread : public Power {
public:
    using Power::Power;
    void on_burning_death(Monster* monster, int stacks, double dps, double left) override {
        Vec2 at = monster->global_position();
        Monster* next = nullptr;
        for (Actor* enemy : Combat::in_circle(at, val("range"_id))) {
            Monster* other = dynamic_cast<Monster*>(enemy);
            if (other && other != monster && !other->dead && Combat::awake(other) &&
                (!next || other->distance_to(monster) < next->distance_to(monster)))
                next = other;
        }
        if (!next)
            return;
        FxBolt::link(monster->center(), {}, next, 0.25, "fire"_id);
        FxSpell::hit(next, "fire"_id, at.direction_to(next->global_position()));
        next->ignite(stacks, dps, std::max(left, val("time"_id)), std::max(stacks, Monster::BURN_MAX));
    }
};

}  // namespace

std::unique_ptr<Power> make_burn_spread(Player* hero, Id id) { return std::make_unique<BurnSpread>(hero, id); }
