#include "game/actors/player/demon_kit.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/basic_attack.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {

// The demon hunter's basic attack. In demon form it reaches farther.
class DemonAttack : public BasicAttack {
public:
    // In demon form: factor on the weapon's reach, and half the angle in which a swing hits, rad.
    static constexpr double FORM_REACH = 1.6, FORM_HALF = 1.4;
    // Of the gear effect "form_cleave": px from one enemy to the next, factor on the damage.
    static constexpr double CLEAVE_RADIUS = 48, CLEAVE_MULT = 0.5;

    using BasicAttack::BasicAttack;
    AimShape aim_shape(SkillAim aim) const override {
        return _form() && drag_dir(aim) != Vec2() ? shape_cone(drag_dir(aim), _reach(), FORM_HALF)
                                                  : BasicAttack::aim_shape(aim);
    }

protected:
    Vec2 _direction() const override { return aim_direction(_aim, _reach()); }
    void hit_gain() override {
        double more = player->demon ? player->demon->pv("soul_eater"_id, "more"_id) : 0;
        player->gain_resource(player->mana_points(val("mana"_id)) * (1 + more / 100));
    }

    void _strike() override {
        if (!_form())
            return BasicAttack::_strike();
        Vec2 here = player->global_position();
        double reach = _reach();
        Sfx::play("shadow_claw"_id, -2, 0.12);
        FxArt::slash(player->center(), _dir, true, "toxic"_id);
        std::vector<Actor*> targets = Combat::in_cone(here, _dir, reach, FORM_HALF);
        Combat::smash_cone(here, _dir, reach, FORM_HALF);
        if (targets.empty())
            return;
        for (Actor* target : targets) {
            if (target->dead)
                continue;
            Vec2 away = here.direction_to(target->global_position());
            player->deal_damage(target, 1, 12, away);
            FxArt::melee_hit(target, away, true, "toxic"_id);
        }
        hit_gain();
        if (player->has_effect("form_cleave"_id))
            _cleave_on(targets);
        GameFeel::hit_stop(stop_frames(1));
        GameFeel::kick(_dir, 3);
        GameFeel::shake(0.12);
    }

private:
    bool _form() const { return player->demon && player->demon->form_on(); }
    double _reach() const { return player->weapon.reach * (_form() ? FORM_REACH : 1); }

    // With the gear effect "form_cleave", a swing in demon form also hits enemies that it hasn't reached: for each
    // enemy in `struck` the nearest other one within CLEAVE_RADIUS.
    void _cleave_on(const std::vector<Actor*>& struck) {
        std::vector<Actor*> others = Combat::enemies();
        std::erase_if(others, [&](Actor* enemy) {
            return std::find(struck.begin(), struck.end(), enemy) != struck.end() || !Combat::awake(enemy);
        });
        for (Actor* from : struck) {
            Actor* next = nullptr;
            for (Actor* enemy : others)
                if (double away = enemy->distance_to(from);
                    !enemy->dead && away < CLEAVE_RADIUS && (!next || away < next->distance_to(from)))
                    next = enemy;
            if (next)
                player->deal_damage(next, CLEAVE_MULT * player->effect_k("form_cleave"_id), 6,
                                    from->global_position().direction_to(next->global_position()));
        }
    }
};

}  // namespace

std::unique_ptr<Skill> make_dh_attack(Player* player, Id id) { return std::make_unique<DemonAttack>(player, id); }
