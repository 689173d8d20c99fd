#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/links/fx_bolt.h"

namespace {

// When an arrow hits an enemy, there is a chance that lightning damages and shocks it and the enemies around it.
class StormCall : public Power {
public:
    using Power::Power;
    void on_arrow_hit(Actor* struck) override {
        if (now() < _ready || !Random::shared().chance(val("chance"_id) * strength()))
            return;
        _ready = time_after(val("rest"_id));
        Vec2 at = struck->global_position();
        double r = val("radius"_id);
        FxBolt::link(at - Vec2(0, 140), {}, at - Vec2(0, 10), 0.22);
        FxArt::zaps(at, "light"_id, 4, 14);
        FxArt::flash(at, "light"_id, 56);
        FxArt::ring(at, "light"_id, r);
        FxArt::cracks(at, "light"_id, 24);
        GameFeel::shake(0.08);
        Sfx::play(Sfx::has("spark_crack"_id) ? "spark_crack"_id : "chain_lightning"_id, -2, 0.12);
        for (Actor* enemy : Combat::in_circle(at, r)) {
            if (!Combat::awake(enemy))
                continue;
            hero->effect_damage(enemy, hero->weapon_avg() * val("mult"_id), "fx:storm_call"_id);
            if (Monster* monster = dynamic_cast<Monster*>(enemy); monster && !monster->dead)
                monster->shock(val("shock"_id));
        }
    }

private:
    double _ready = 0;
};

}  // namespace

std::unique_ptr<Power> make_storm_call(Player* hero, Id id) { return std::make_unique<StormCall>(hero, id); }
