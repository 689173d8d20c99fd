#include "game/actors/player/demon_kit.h"
#include "game/actors/player/skills/mana_skill.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"

namespace {

// A wide swing that gives the hero mana for each enemy it hits, but for at most five.
class Devour : public ManaSkill {
public:
    static constexpr double HALF = 1.2;                   // rad to each side, in which it hits
    static constexpr double WINDUP = 0.16, TOTAL = 0.36;  // s
    static constexpr int MOST = 5;                        // enemies that give mana
    static constexpr double KNOCK = 16;                   // px that enemies are pushed away

    using ManaSkill::ManaSkill;
    bool aims_by_drag() const override { return true; }
    AimShape aim_shape(SkillAim aim) const override { return shape_cone(aim_direction(aim, _reach()), _reach(), HALF); }

protected:
    double _duration() const override { return TOTAL; }
    void _begin(SkillAim aim) override {
        _dir = aim_direction(aim, _reach());
        player->set_facing(_dir.x);
        player->set_pose("windup"_id);
        player->rig->play({{WINDUP, -160, {-2, -2}}, {WINDUP + 0.06, 50, {3, 1}}});
        FxArt::cast(player, "toxic"_id);
    }

    void _update(double) override {
        if (time_reaches(WINDUP)) {
            recovering = true;
            player->set_pose("strike"_id, 0.18);
            _strike();
        }
    }

private:
    double _reach() const { return radius_px("reach"_id); }

    void _strike() {
        Vec2 here = player->global_position();
        double reach = _reach();
        FxArt::slash(player->center(), _dir, true, "toxic"_id);
        FxAtmos::streaks(here, 8, "toxic"_id, {100, 200}, _dir.angle(), HALF);
        Sfx::play("swing_heavy"_id, 0, 0.1);
        std::vector<Actor*> targets = Combat::in_cone(here, _dir, reach, HALF);
        Combat::smash_cone(here, _dir, reach, HALF);
        int count = 0;
        for (Actor* target : targets) {
            if (target->dead)
                continue;
            Vec2 away = here.direction_to(target->global_position());
            player->deal_damage(target, val("dmg"_id) / 100, KNOCK, away);
            FxArt::melee_hit(target, away, true, "toxic"_id, count > 0);
            if (count++ < MOST)
                FxArt::wisp(target->center(), player, "toxic"_id);
        }
        if (count == 0)
            return;
        double more = player->demon ? player->demon->pv("soul_eater"_id, "more"_id) : 0;
        player->gain_resource(player->mana_points(val("mana"_id)) * std::min(count, MOST) * (1 + more / 100));
        GameFeel::hit_stop(stop_frames(2));
        GameFeel::kick(_dir, 3);
        GameFeel::shake(0.2);
    }

    Vec2 _dir{1, 0};
};

}  // namespace

std::unique_ptr<Skill> make_devour(Player* player, Id id) { return std::make_unique<Devour>(player, id); }
