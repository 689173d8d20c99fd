#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/spell.h"
#include "game/bodies/body_animator.h"
#include "game/defs/skill_defs.h"

namespace {

// Most spells cost half of the hero's current life and deal more damage.
class BloodCast : public Power {
public:
    using Power::Power;
    double hit_factor(const HeroHit& hit) override {
        return hit.spell && (!hit.source || _applies_to(hit.source)) ? mult() : 1;
    }
    void on_cast(const Spell* spell) override {
        if (hero->invulnerable || !_applies_to(spell) || spell->continues_cast())
            return;
        hero->self_drain(hero->life / 2);
        hero->anim->flash(0.08, {1, 0.25, 0.2});
    }

private:
    // True if the spell costs life and deals more damage. The basic attack doesn't, and the mana shield doesn't because
    // it pays the life for other spells (see `Player::self_drain()`).
    static bool _applies_to(const Skill* spell) {
        return !SkillDefs::is_basic(spell->id) && spell->id != "mana_shield"_id;
    }
};

}  // namespace

std::unique_ptr<Power> make_blood_cast(Player* hero, Id id) { return std::make_unique<BloodCast>(hero, id); }
