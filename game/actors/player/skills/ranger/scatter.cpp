#include "engine/values/random.h"
#include "game/actors/player/ranger_kit.h"
#include "game/actors/player/skills/mana_skill.h"
#include "game/actors/player/skills/ranger/rg_attack.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/projectile.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"

namespace {

// Shoots several arrows at once, which spread over a cone. Repeats while the button is held.
class Scatter : public ManaSkill {
public:
    static constexpr double MOVE = 0.55;    // factor on the walking speed
    static constexpr double RELEASE = 0.4;  // when he shoots, as a share of the duration
    // Of the gear effect "wind_blade": the chance and the damage factor of the blade; its range in tiles; px that it
    // pushes enemies away.
    static constexpr double BLADE_CHANCE = 0.2, BLADE_MULT = 0.8, BLADE_RANGE = 7, BLADE_KNOCK = 26;

    using ManaSkill::ManaSkill;
    bool aims_by_drag() const override { return true; }
    bool shoots() const override { return player->ranger && player->ranger->has_bow(); }
    bool affordable() override { return ManaSkill::affordable() && shoots(); }
    std::string refusal_text() override { return shoots() ? "" : RangerAttack::NO_BOW; }
    double move_mult() const override { return MOVE; }
    double full_time() const override { return _interval; }
    AimShape aim_shape(SkillAim aim) const override {
        return shape_cone(_direction(aim), val("range"_id) * TILE, val("half"_id));
    }

protected:
    void _begin(SkillAim aim) override {
        _interval = player->weapon.interval / std::max(player->attack_speed_factor(), 0.1);
        _aim = aim;
        _dir = _direction(aim);
        player->set_facing(_dir.x);
        player->rig->play({{_interval * RELEASE * 0.8, -15, {-3, 0}}, {_interval * RELEASE, -15, {2, 0}}});
        player->set_pose("windup"_id);
    }

    void _update(double) override {
        if (time_reaches(_interval * RELEASE)) {
            recovering = true;
            player->set_pose("strike"_id, 0.12);
            _dir = _direction(_aim);  // the target may have moved since the bow was drawn
            _volley();
        }
        if (time >= _interval)
            finish();
    }

private:
    Vec2 _direction(SkillAim aim) const {
        return aim_direction(aim, val("range"_id) * TILE, RangerKit::ARROW_SPEED * TILE);
    }

    void _volley() {
        RangerKit* kit = player->ranger;
        double mult =
            val("dmg"_id) / 100 * (1 + (kit->pv("volley"_id, "dmg"_id) + player->mstat("scatter_dmg"_id)) / 100);
        int count = int(val("arrows"_id) + kit->pv("volley"_id, "arrows"_id)) + kit->volley_extra();
        if (player->has_effect("wind_blade"_id))
            _wind_blade();
        kit->shoot_sound(-2);
        FxArt::flash(player->center() + _dir * 8, "wind"_id, 30, 0.6, 0.2);
        for (double side : {-0.6, 0.0, 0.6}) {
            Vec2 way = _dir.rotated(side * val("half"_id));
            FxArt::bash_wave(player->center() + way * 14, way, "wind"_id, 100);
        }
        FxAtmos::streaks(player->global_position(), 6, "wind"_id, {120, 220}, _dir.angle(), val("half"_id));
        auto heard = std::make_shared<bool>(false);
        Random& random = Random::shared();
        for (int i = 0; i < count; i++) {
            // The first arrow flies straight at the target. The others fly in random directions and might all miss it.
            Vec2 dir = i == 0 ? _dir : _dir.rotated(random.range(-val("half"_id), val("half"_id)));
            auto strike = [hero = Ref<Player>(player), heard, mult, dir, gear = kit->gale_gear()](Actor* enemy, Vec2) {
                if (!hero)
                    return;
                hero->ranger->hit(enemy, mult, 3, dir, false, 0, gear);
                if (!std::exchange(*heard, true))
                    hero->ranger->hit_sound();
            };
            kit->arrow(dir, val("range"_id) * random.range(0.8, 1), strike, "wind"_id, 1.25, false,
                       random.range(0.85, 1.15));
        }
    }

    // With the gear effect "wind_blade", there is a chance that a blade of wind flies through all enemies on its way.
    void _wind_blade() {
        double k = player->effect_k("wind_blade"_id);
        if (!Random::shared().chance(BLADE_CHANCE * k))
            return;
        auto strike = [hero = Ref<Player>(player), mult = BLADE_MULT * k, dir = _dir](Actor* enemy, Vec2) {
            if (!hero || hero->dead)
                return;
            hero->deal_damage(enemy, mult, BLADE_KNOCK, dir);
            FxArt::spark_hit(enemy->center(), "cold"_id, dir, 5);
        };
        player->ranger->arrow(_dir, BLADE_RANGE, strike, "wind"_id, 2.2, true, 0.9)->modulate = {0.8, 1, 1, 0.9};
        FxAtmos::streaks(player->global_position() - Vec2(0, 14), 10, "cold"_id, {180, 300}, _dir.angle(), 0.3);
        Sfx::play("whirl_whoosh"_id, -2);
    }

    double _interval = 0.5;
    SkillAim _aim;
    Vec2 _dir{1, 0};
};

}  // namespace

std::unique_ptr<Skill> make_scatter(Player* player, Id id) { return std::make_unique<Scatter>(player, id); }
