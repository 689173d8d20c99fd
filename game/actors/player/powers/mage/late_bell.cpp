#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_ring.h"

namespace {

// After a certain number of spells that have an element, a bell tolls. It damages and stuns the enemies around the
// hero.
class LateBell : public Power {
public:
    using Power::Power;
    void on_cast(const Spell* spell) override {
        if (!spell->elem || !count_up_to(_casts, val("casts"_id)))
            return;
        Vec2 at = hero->global_position();
        double r = val("radius"_id);
        Sfx::play("bell_toll"_id, -2);
        auto* ring = new FxRing;
        ring->r0 = 8;
        ring->r1 = r;
        ring->frames = 7;
        ring->fps = 16;
        ring->echo = true;
        ring->colors = FxLib::GOLD;
        Combat::add_ground(ring, at);
        FxLib::glow(at, r * 0.6, FxLib::GOLD[1], true);
        GameFeel::shake(0.25);
        for (Actor* enemy : Combat::in_circle(at, r)) {
            enemy->stun(val("stun"_id));
            hero->spell_hit(enemy, hero->spell_avg() * val("mult"_id), {}, {"范围"});
        }
        _casts = 0;
    }

private:
    int _casts = 0;
};

}  // namespace

std::unique_ptr<Power> make_late_bell(Player* hero, Id id) { return std::make_unique<LateBell>(hero, id); }
