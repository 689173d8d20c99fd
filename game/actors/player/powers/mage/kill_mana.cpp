#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/spell.h"
#include "game/defs/class_defs.h"
#include "game/defs/skill_defs.h"

namespace {

// The hero gets mana back when he kills with certain spells. The effects "ember_kill_mana" and "watch_kill_mana" name
// different spells, but share this object, so that he gets mana only once for each kill.
class KillMana : public Power {
public:
    using Power::Power;
    void on_spell_kill(const HeroHit& hit) override {
        Id by;
        if (_ember(hit))
            by = "ember_kill_mana"_id;
        else if (_watch(hit))
            by = "watch_kill_mana"_id;
        if (by && _hit_limit.take(int(val("most"_id))))
            hero->gain_resource(hero->resource_cap() * val(hero->full_effect(by) ? "mana"_id : "weak_mana"_id) *
                                hero->effect_k(by));
    }

private:
    bool _ember(const HeroHit& hit) const {
        const Spell* spell = dynamic_cast<const Spell*>(hit.source);
        return hero->has_effect("ember_kill_mana"_id) &&
               (hit.elem == "fire"_id || (hero->cdef->id == "necro"_id && spell && !SkillDefs::is_basic(spell->id)));
    }
    bool _watch(const HeroHit& hit) const {
        return hero->has_effect("watch_kill_mana"_id) && hit.source &&
               (SkillDefs::throws_bones(hit.source->id) || hit.source->id == "corpse_explosion"_id);
    }
    HitLimit _hit_limit;
};

}  // namespace

std::unique_ptr<Power> make_kill_mana(Player* hero, Id id) { return std::make_unique<KillMana>(hero, id); }
