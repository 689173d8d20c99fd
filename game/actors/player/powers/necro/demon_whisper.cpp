#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"
#include "game/fx/fx_lib.h"
#include "game/fx/looks/eye_colors.h"
#include "game/fx/on_ground/fx_tentacle.h"

namespace {

// When the hero's minions have hit the same monster several times, a tentacle rises at its position and damages the
// enemies around. This has a cooldown.
class DemonWhisper : public Power {
public:
    using Power::Power;
    void on_minion_hit(Actor* enemy) override {
        Monster* monster = dynamic_cast<Monster*>(enemy);
        if (!monster || monster->dead || hero->dead)
            return;
        int most = int(val("strikes"_id)), heard = monster->mark("eye_whisper"_id).whole() + 1;
        if (heard < most || now() < _ready) {
            monster->set_mark("eye_whisper"_id, std::min(heard, most));
            return;
        }
        monster->set_mark("eye_whisper"_id, 0);
        _ready = time_after(val("rest"_id));
        double more = hero->minion_pct().y, damage = hero->spell_avg() * val("mult"_id) * (1 + more / 100);
        Vec2 at = monster->global_position();
        auto* arm = new FxTentacle;
        arm->z = 1;
        arm->side = Random::shared().chance(0.5) ? 1 : -1;
        arm->on_slap = [at, damage, r = val("radius"_id), hero = Ref<Player>(hero)] {
            FxLib::dust_ring(at, 10, r / 2, 70);
            FxLib::glow(at - Vec2(0, 8), 20, eye_colors::VIOLET);
            if (!hero || hero->dead)
                return;
            for (Actor* struck : Combat::in_circle(at, r))
                struck->take_damage({damage, false, at, "fx:demon_whisper"_id});
        };
        Combat::add_ground(arm, at);
    }

private:
    double _ready = 0;
};

}  // namespace

std::unique_ptr<Power> make_demon_whisper(Player* hero, Id id) { return std::make_unique<DemonWhisper>(hero, id); }
