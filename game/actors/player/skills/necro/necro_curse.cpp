#include "game/actors/monsters/monster.h"
#include "game/actors/player/skills/necro/raised_dead.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"

namespace {

// The necromancer's five curses; `id` says which one this is. The spell curses all monsters in a circle for a while.
// `Monster` knows what each curse does. If a monster dies under the curse "reanimate", `rise()` can revive it as a
// minion.
class NecroCurse : public Spell {
public:
    static constexpr double RANGE = 6 * TILE;  // px
    // "reanimate": most minions at the same time, and how many more with the gear effect "reanimate_more", which also
    // multiplies their lifetime by MORE_TIME. RISE_DELAY: s from a monster's death until it is revived.
    static constexpr int RISEN_MAX = 2, MORE_RISEN = 2;
    static constexpr double RISE_DELAY = 0.7, MORE_TIME = 1.5;
    // PULL: how far the gear effect "curse_pull" pulls monsters, as a share of their distance to the middle of the
    // circle. WEAK_SECOND: strength of the curses after the first one with the weak version of the gear effect
    // "two_curses".
    static constexpr double PULL = 0.85, WEAK_SECOND = 0.5;

    using Spell::Spell;
    AimShape aim_shape(SkillAim aim) const override { return point_shape(aim, RANGE, _radius()); }
    double curse_time() const override { return val("time"_id) * (1 + _bonus("curse_time"_id, "time"_id) / 100); }
    double curse_strength() const override {
        if (id == "amplify"_id)
            return val("amp"_id) / 100;
        if (id == "decrepify"_id)
            return val("slow"_id) / 100;
        return id == "thirst"_id ? val("leech"_id) / 100 : 0;
    }

    void release(SkillAim aim) override {
        Vec2 at = aim_point(aim, RANGE);
        double r = _radius();
        Id look = FxArt::CURSE_RAMP[id];
        FxArt::sigil(at, look, r, 0.7);
        FxArt::ring(at, look, r, 8, 0, 16, true);
        FxArt::flash(at, look, r * 1.2, 0.8);
        FxAtmos::swirl(at, r * 0.8, 12, look);
        FxAtmos::mist(at, r * 0.7, 8, FxAtmos::HAZE[look]);
        GameFeel::shake(0.15);
        Sfx::play("curse"_id, -4, 0.08);
        bool all = player->has_effect("curse_lord"_id), pulls = player->has_effect("curse_pull"_id);
        size_t most = player->has_effect("two_curses"_id) ? 2 : 1;
        if (all)
            most = Monster::ALL_CURSES;
        double beside = all || player->full_effect("two_curses"_id) ? 1 : WEAK_SECOND;
        for (Actor* enemy : Combat::in_circle(at, r)) {
            auto* monster = dynamic_cast<Monster*>(enemy);
            if (!monster)
                continue;
            monster->curse_with(id, curse_time(), curse_strength(), player->global_position(), most, beside);
            monster->anim->flash(0.1, Monster::curse_color(id));
            if (FxLib::bright_budget())
                FxArt::spark_hit(monster->center(), look, {0, -1}, 3);
            Vec2 way = at - monster->global_position();
            if (pulls && !monster->heavy() && way.length() > 8)
                monster->yank(way, way.length() * PULL);
        }
    }

    void rise(Monster* monster) override {
        bool more = player->has_effect("reanimate_more"_id);
        if (!monster->has_corpse() ||
            int(raised_dead::alive("risen"_id).size()) + _rising >= RISEN_MAX + (more ? MORE_RISEN : 0))
            return;
        Vec2 at = monster->global_position();
        monster->consume_corpse();
        FxArt::ring(at, "spirit"_id, 18);
        _rising++;
        player->after(RISE_DELAY, [this, at, more, home = Ref<Node>(player->parent())] {
            _rising--;
            if (player->dead || !home || player->parent() != home)
                return;
            raised_dead::summon(this, "risen"_id, at, val("last"_id) * (more ? MORE_TIME : 1));
            FxArt::raise(at);
            Sfx::play("reanimate"_id, -4, 0.1);
        });
    }

private:
    // Returns the bonus from gear (`stat`) and from the passive skill "curse_reach" (`key`), percent.
    double _bonus(Id stat, Id key) const {
        return player->mstat(stat) + (player->passive("curse_reach"_id) > 0 ? player->pval("curse_reach"_id, key) : 0);
    }
    double _radius() const { return radius_px() * (1 + _bonus("curse_area"_id, "area"_id) / 100); }

    int _rising = 0;  // monsters that will be revived after RISE_DELAY
};

}  // namespace

std::unique_ptr<Skill> make_necro_curse(Player* player, Id id) { return std::make_unique<NecroCurse>(player, id); }
