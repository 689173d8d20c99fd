#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {

// A critical hit by a spell can also damage and chill some enemies around its target.
class KamenCoins : public Power {
public:
    using Power::Power;
    void on_hit(const HeroHit& hit) override {
        if (!hit.spell || !hit.crit || _wait > 0)
            return;
        _wait = val("rest"_id);
        Sfx::play("coins"_id, -4);
        FxArt::spark_hit(hit.target->center(), "gold"_id, {0, -1}, 5);
        int left = int(val("targets"_id));
        for (Actor* enemy : Combat::in_circle(hit.target->global_position(), val("radius"_id))) {
            if (enemy == hit.target || enemy->dead)
                continue;
            if (left-- == 0)
                break;
            if (Monster* monster = dynamic_cast<Monster*>(enemy))
                monster->chill(Player::CHILL_SLOW, hero->chill_time());
            FxArt::spark_hit(enemy->center(), "cold"_id,
                             hit.target->global_position().direction_to(enemy->global_position()));
            hero->spell_hit(enemy, hero->spell_avg() * val("mult"_id), "cold"_id, {"范围"});
        }
    }
    void tick(double delta) override { _wait -= delta; }

private:
    double _wait = 0;  // s until the effect can trigger again
};

}  // namespace

std::unique_ptr<Power> make_kamen_coins(Player* hero, Id id) { return std::make_unique<KamenCoins>(hero, id); }
