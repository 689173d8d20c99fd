#include "game/actors/player/masteries.h"

#include "game/actors/player/damage_source.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/spell.h"
#include "game/core/countdown.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {
// s: how long "alternation" makes a spell stronger, and how long after a sword swing "m_sword" repeats it.
constexpr double SWITCH_TIME = 3, SECOND_CUT = 0.08;
}  // namespace

void Masteries::tick(double delta) { count_down(_switched_left, delta); }

void Masteries::on_cast(const Spell* spell) {
    if (!spell->elem)
        return;
    if (_last_elem && _last_elem != spell->elem && hero->passive("alternation"_id) > 0) {
        _switched = spell;
        _switched_left = SWITCH_TIME;
        FxArt::proc(hero, spell->elem);
    } else if (spell != _switched) {
        _switched_left = 0;
    }
    _last_elem = spell->elem;
}

double Masteries::spell_mult(const Skill* source) const {
    return source && source == _switched && _switched_left > 0 ? 1 + hero->pval("alternation"_id, "dmg"_id) / 100 : 1;
}

void Masteries::on_swing(const std::vector<Actor*>& targets, double mult, Vec2 dir) {
    if (hero->weapon_kind() != "sword"_id || hero->passive("m_sword"_id) <= 0 || targets.empty())
        return;
    if (++_swings < int(hero->pval("m_sword"_id, "every"_id)))
        return;
    _swings = 0;
    hero->later(SECOND_CUT, [this, struck = std::vector<Ref<Actor>>(targets.begin(), targets.end()), mult, dir] {
        FxArt::slash(hero->center(), dir.rotated(0.35));
        Sfx::play("swing_light"_id, 2);
        DamageSource now(hero, "sk:m_sword"_id);
        for (const Ref<Actor>& target : struck)
            if (target && !target->dead) {
                hero->deal_damage(target, mult, 4, dir);
                FxArt::melee_hit(target, dir, false, "rage"_id);
            }
    });
}
