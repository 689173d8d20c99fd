#include "game/actors/player/ranger_kit.h"
#include "game/actors/player/skills/mana_skill.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/on_body/fx_afterimage.h"
#include "game/fx/with_hero.h"

namespace {

// Leaves afterimages behind the hero while the effect of "gale_step" lasts.
class GaleTrail : public Fx {
public:
    static constexpr double EVERY = 0.07;  // s between two afterimages

    GaleTrail(Player* hero, double seconds) : _hero(hero), _left(seconds) {
        loop = true;
        follow = hero;
    }

protected:
    void _step(double delta) override {
        _left -= delta;
        _next -= delta;
        if (_left <= 0 || !_hero || _hero->dead)
            return queue_free();
        if (_next > 0 || _hero->global_position().distance_to(_last) < 4)
            return;
        _next = EVERY;
        _last = _hero->global_position();
        FxAfterimage::snapshot(_hero.get(), FxSpell::main("wind"_id));
        FxAtmos::streaks(_last, 1, "wind"_id, {20, 60}, (-_hero->facing_dir()).angle(), 0.4);
    }

private:
    Ref<Player> _hero;
    double _left, _next = 0;  // s: until the effect ends, and until the next afterimage
    Vec2 _last;
};

// Makes the hero walk faster for a while. The cooldown is a multiple of that duration.
class GaleStep : public ManaSkill {
public:
    static constexpr double TOTAL = 0.2;  // s

    using ManaSkill::ManaSkill;
    double current_cooldown() const override { return val("time"_id) * val("ratio"_id); }
    AimShape aim_shape(SkillAim) const override { return shape_self(24); }

protected:
    void _begin(SkillAim) override {
        recovering = true;
        if (player->ranger)
            player->ranger->gale(val("time"_id), val("move"_id));
        player->set_pose("dash"_id, 0.25);
        Vec2 here = player->global_position();
        Vec2 back = -player->facing_dir();
        FxArt::ring(here, "wind"_id, 40);
        FxArt::bash_wave(player->center() + back * 6, back, "wind"_id, 40);
        FxArt::dust_ring(here, 6, 14);
        FxArt::flash(here, "wind"_id, 56);
        FxAtmos::swirl(here, 20, 16, "wind"_id);
        with_hero(Combat::add_air(new GaleTrail(player, val("time"_id)), here));
        Sfx::play("whirl_whoosh"_id, -4, 0.1);
    }
    double _duration() const override { return TOTAL; }
};

}  // namespace

std::unique_ptr<Skill> make_gale_step(Player* player, Id id) { return std::make_unique<GaleStep>(player, id); }
