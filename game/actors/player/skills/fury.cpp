#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/burning_ground.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/fx/fx_art.h"

namespace {

// A swing that usually uses up all of the hero's rage, and ignores the shields of enemies. If the player taps the
// button, the hero can take a step to his target. If he drags it to aim, the hero stays where he is.
class Fury : public Skill {
public:
    static constexpr double WINDUP = 0.26, STRIKE = 0.07, TOTAL = 0.65;  // s
    static constexpr double HALF_ANGLE = 0.5, EXTRA_REACH = 26, MAX_LUNGE = 20;
    static constexpr double HALF_FROM = 150;  // with this much rage, the gear effect "rage_fury" lets him keep half
    static constexpr int TRAIL_PATCHES = 4;
    static constexpr double TRAIL_TICK = 0.15, TRAIL_TIME = 2, TRAIL_MORE = 4;

    Fury(Player* player, Id id) : Skill(player, id) { glow_ready = true; }

    double full_time() const override { return TOTAL; }
    bool affordable() override { return level() > 0 && player->has_resource(val("min"_id)); }
    AimShape aim_shape(SkillAim aim) const override {
        return shape_cone(aim_direction(aim, _reach()), _reach(), HALF_ANGLE);
    }

    void begin(SkillAim aim) override {
        _spent = player->resource;
        Skill::begin(aim);
        player->lose_resource(_spent >= HALF_FROM && player->has_effect("rage_fury"_id) ? _spent / 2 : _spent);
    }

protected:
    double _duration() const override { return TOTAL; }
    void _begin(SkillAim aim) override {
        _aim = aim;
        _dir = aim_direction(aim, _reach());
        _lunge = {};
        Actor* target = player->target_within(_reach() + MAX_LUNGE);
        if (target && drag_dir(aim) == Vec2()) {
            Vec2 way = target->global_position() - player->global_position();
            if (way.length() > 0.5)
                _dir = way.normalized();
            _lunge = _dir * (std::clamp(way.length() - 0.7 * player->weapon.reach, 0.0, MAX_LUNGE) / STRIKE);
        }
        player->set_facing(_dir.x);
        player->rig->play({{WINDUP, -185, {-3, -4}}, {WINDUP + STRIKE, 95, {5, 4}}});
        player->anim->pose_lean = -3;
        player->anim->pose_stretch = 3;
        player->set_pose("raise"_id);
        FxArt::follow(player, "rage"_id, 40 + 0.3 * _spent, 0.9, 0.2, {}, 0.43);
    }

    void _update(double) override {
        move_velocity = time >= WINDUP && time < WINDUP + STRIKE ? _lunge : Vec2();
        if (time_reaches(WINDUP + STRIKE)) {
            recovering = true;
            player->anim->pose_lean = player->anim->pose_stretch = 0;
            player->anim->kick(4, -4);
            player->set_pose("chop"_id, 0.35);
            _strike();
        }
    }

private:
    double _reach() const { return player->weapon.reach + EXTRA_REACH; }

    void _strike() {
        if (player->target_within(_reach()))
            _dir = aim_direction(_aim, _reach());  // the target may have moved since the swing began
        Vec2 here = player->global_position();
        double reach = _reach(), mult = (val("dmg"_id) + val("per"_id) * _spent) / 100;
        double power = std::clamp(_spent / std::max(player->resource_cap(), 1.0), 0.2, 1.0);
        FxArt::fury_cleave(here, _dir, reach, HALF_ANGLE, power);
        std::vector<Actor*> targets = Combat::in_cone(here, _dir, reach, HALF_ANGLE);
        Combat::smash_cone(here, _dir, reach, HALF_ANGLE);
        bool killed = false;
        for (Actor* target : targets) {
            if (target->dead)
                continue;
            player->deal_damage(target, mult, 18, _dir, 90, true);
            FxArt::melee_hit(target, _dir, true, "rage"_id);
            killed = killed || target->dead;
        }
        if (killed && !player->endless_resource()) {
            player->gain_resource(_spent * val("refund"_id) / 100);
            FxArt::proc(player, "rage"_id);
        }
        player->armor_break_left = val("break"_id);
        if (player->has_effect("fury_fire_trail"_id))
            _fire_trail(reach, power);
        GameFeel::hit_stop(stop_frames(3 + int(std::round(power * 3))));
        GameFeel::shake(0.4 + 0.4 * power);
        GameFeel::kick(_dir, 4 + 4 * power);
    }

    void _fire_trail(double reach, double power) {
        for (int k = 0; k < TRAIL_PATCHES; k++) {
            Vec2 at = player->global_position() + _dir * (reach * (0.3 + 0.25 * k));
            if (!Combat::is_walkable(at))
                return;
            auto* fire = new BurningGround;
            fire->art = "fire"_id;
            fire->radius = 14;
            fire->duration = TRAIL_TIME + TRAIL_MORE * power;
            fire->damage = player->hand_avg() * TRAIL_TICK;
            fire->src = src;
            Combat::add_ground(fire, at);
        }
    }

    SkillAim _aim;
    Vec2 _dir, _lunge;  // `_lunge`: velocity of the step to the target, px/s
    double _spent = 0;  // rage that the hero had when the swing began
};

}  // namespace

std::unique_ptr<Skill> make_fury(Player* player, Id id) { return std::make_unique<Fury>(player, id); }
