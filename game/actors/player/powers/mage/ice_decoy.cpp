#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/ground/ground.h"

namespace {

// At most once in a certain time, damage that would kill the hero leaves him alive instead. The monsters around him
// freeze, except heavy ones, such as elites and bosses, and he is usually moved back.
class IceDecoy : public Power {
public:
    using Power::Power;
    bool prevents_death(double amount) override {
        if (now() < _ready || amount * hero->damage_taken_mult() < hero->life)
            return false;
        _ready = cooldown_end("every"_id);
        Vec2 at = hero->global_position();
        leave_afterimage(ICE);
        FxArt::ring(at, "cold"_id, val("radius"_id));
        for (Actor* enemy : Combat::in_circle(at, val("radius"_id)))
            if (Monster* monster = dynamic_cast<Monster*>(enemy); monster && !monster->heavy())
                monster->freeze(val("freeze"_id) * strength());
        Vec2 back = Combat::clamp_walkable(at, at - hero->facing_dir() * val("back"_id));
        if (!Ground::here().deadly(back))  // on deadly ground he would die after all
            hero->set_global_position(back);
        hero->show_text("冰雕替身", ICE, 12);
        Sfx::play("teleport"_id, -4, 0.05);
        return true;
    }

private:
    double _ready = 0;
};

}  // namespace

std::unique_ptr<Power> make_ice_decoy(Player* hero, Id id) { return std::make_unique<IceDecoy>(hero, id); }
