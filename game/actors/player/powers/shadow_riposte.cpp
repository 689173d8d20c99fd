#include "engine/values/random.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/defs/class_defs.h"
#include "game/fx/fx_art.h"
#include "game/fx/looks/shadow_fx.h"

namespace {

// When an enemy attacks a mage or a necromancer, there is a chance that his shadow casts his basic spell in the
// direction from which the attack comes.
class ShadowRiposte : public Power {
public:
    using Power::Power;
    bool evades(Vec2 from) override {
        auto* spell = dynamic_cast<Spell*>(hero->basic);
        if (!hero->cdef->casts || now() < _ready || !Random::shared().chance(val("chance"_id)) || !spell)
            return false;
        Vec2 dir = from - hero->global_position();
        if (dir.length() < 1) {
            Actor* near = Combat::nearest(hero->global_position(), 256);
            dir = near ? near->global_position() - hero->global_position() : hero->facing_dir();
        }
        _ready = time_after(val("rest"_id));
        spell->release(dir.normalized());
        FxArt::cast(hero, spell->fx_elem());
        leave_afterimage(ShadowFx::VIOLET);
        return false;
    }

private:
    double _ready = 0;
};

}  // namespace

std::unique_ptr<Power> make_shadow_riposte(Player* hero, Id id) { return std::make_unique<ShadowRiposte>(hero, id); }
