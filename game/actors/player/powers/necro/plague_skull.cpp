#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/combat/soul_orb.h"
#include "game/core/sfx.h"
#include "game/defs/skill_defs.h"
#include "game/fx/fx_art.h"

namespace {

// After a certain number of bone spells and corpse explosions, a skull flies from the hero to an enemy and explodes.
class PlagueSkull : public Power {
public:
    using Power::Power;
    void on_cast(const Spell* spell) override {
        bool counts = SkillDefs::throws_bones(spell->id) || spell->id == "corpse_explosion"_id;
        if (counts && count_up_to(_casts, val("casts"_id)) && _send_skull())
            _casts = 0;
    }

private:
    bool _send_skull() {
        Actor* enemy = awake_target(val("range"_id));
        if (!enemy)
            return false;
        FxArt::proc(hero, "poison"_id);
        Sfx::play("soul_orb_launch"_id, -6);
        auto* skull = new SoulOrb;
        skull->hunts = true;
        skull->target = enemy;
        skull->dir = hero->global_position().direction_to(enemy->global_position());
        skull->speed = 224;
        skull->turn = 5;
        skull->life = 2.5;
        skull->seek_r = val("range"_id);
        skull->lift = 14;
        skull->on_hit_target = [me = Ref<PlagueSkull>(this)](Actor*, Vec2 at) {
            if (me && !me->hero->dead)
                me->blast(at, me->val("radius"_id), me->val("mult"_id), "poison"_id);
        };
        Combat::add_air(skull, hero->global_position() + Vec2(0, 1));
        return true;
    }
    int _casts = 0;
};

}  // namespace

std::unique_ptr<Power> make_plague_skull(Player* hero, Id id) { return std::make_unique<PlagueSkull>(hero, id); }
