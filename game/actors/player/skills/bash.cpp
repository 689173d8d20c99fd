#include "game/actors/player/knock_slam.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"

namespace {

// While the button is held, the hero guards with his shield, which blocks part of the damage from the front. When the
// player releases the button, the hero hits the enemies in front of him with it. The hit shoves them away, unless they
// are heavy, such as elites and bosses. The more damage he has blocked, the more the hit deals, up to a limit.
class Bash : public Skill {
public:
    static constexpr double LEAST_GUARD = 0.1, WINDUP = 0.1, RECOVER = 0.22;  // s
    // Half the angle in which the shove hits, and in which the guard blocks; rad.
    static constexpr double HALF_ANGLE = 0.8, FRONT = 1.3;
    // DISTANCE: px that enemies fly. SLAM_SHARE: part of the shove's damage that they take if they fly into something.
    static constexpr double DISTANCE = 128, SLAM_SHARE = 0.5;
    // GUARD_WALK: factor on the walking speed while he guards. BASTION_STORE: factor on the damage that blocked hits
    // add to the shove, with the gear effect "bastion".
    static constexpr double GUARD_WALK = 0.5, BASTION_STORE = 3;
    // The weapon is drawn back when the guard begins, and stays there: the second movement takes an hour.
    static constexpr SwingKey DRAWN_BACK{0.08, -165, {-1, 2}}, FOR_LONG{3600, -165, {-1, 2}};

    using Skill::Skill;
    double move_mult() const override { return _guarding ? GUARD_WALK : Skill::move_mult(); }
    AimShape aim_shape(SkillAim aim) const override {
        return shape_cone(aim_direction(aim, _reach()), _reach(), HALF_ANGLE);
    }

    void begin(SkillAim aim) override {
        Skill::begin(aim);
        cd_left = 0;  // the cooldown starts when the guard ends
    }

    double absorb(double amount, Vec2 from) override {
        Vec2 way = from - player->global_position();
        if (!_guarding || (way.length() > 1 && std::abs(_dir.angle_to(way)) > FRONT))
            return amount;
        double stopped = amount * val("block"_id) / 100, more = player->effect_mult("bastion"_id, BASTION_STORE);
        _stored = std::min(_stored + stopped * val("store"_id) / 100 * more,
                           player->hand_avg() * val("most"_id) / 100 * more);
        FxArt::spark_hit(player->center() + _dir * 8, "phys"_id, way.normalized(), 5);
        player->anim->kick(-2);
        return amount - stopped;
    }

protected:
    void _begin(SkillAim aim) override {
        _guarding = recovering = true;  // other skills may interrupt the guard
        _stored = 0;
        _turn(aim_direction(aim, _reach()));
        player->set_pose("backhand"_id);
        player->rig->play({DRAWN_BACK, FOR_LONG});
    }

    void _update(double) override {
        if (_guarding) {
            auto drag = player->held_aim.find(id);
            _turn(aim_direction(drag == player->held_aim.end() ? SkillAim() : SkillAim(drag->second), _reach()));
            player->aim_preview = {id, _dir};
            if (time >= LEAST_GUARD && !player->is_held(id))
                _start_shove();
            return;
        }
        if (time_reaches(_shove_at)) {
            recovering = true;
            player->anim->kick(4, -2);
            player->set_pose("strike"_id, 0.2);
            _shove();
        }
        if (time >= _shove_at + RECOVER)
            finish();
    }

    void _end() override {
        if (std::exchange(_guarding, false)) {
            cd_left = total_cooldown();
            player->rig->play({});
        }
        _clear_preview();
    }

private:
    double _reach() const { return radius_px("reach"_id); }

    void _turn(Vec2 dir) {
        _dir = dir;
        player->set_facing(dir.x);
    }

    void _clear_preview() {
        if (player->aim_preview.skill == id)
            player->aim_preview = {};
    }

    void _start_shove() {
        _guarding = recovering = false;
        _shove_at = time + WINDUP;
        cd_left = total_cooldown();
        _clear_preview();
        player->rig->play({{WINDUP, 20, {5, 0}}});
        FxArt::bash_charge(player, _dir, player->enraged());
    }

    void _shove() {
        Vec2 here = player->global_position();
        double reach = _reach(), mult = val("dmg"_id) / 100 + _stored / std::max(player->hand_avg(), 1.0);
        bool raging = player->enraged();
        Sfx::play("swing_heavy"_id, 0, 0.08);
        std::vector<Actor*> targets = Combat::in_cone(here, _dir, reach, HALF_ANGLE);
        Combat::smash_cone(here, _dir, reach, HALF_ANGLE);
        if (targets.empty())
            return FxArt::bash_wave(player->center(), _dir, raging ? "rage"_id : "phys"_id);
        Actor* first = targets.front();
        for (Actor* target : targets)
            if (target->distance_to(player) < first->distance_to(player))
                first = target;
        for (Actor* target : targets) {
            if (target->dead)
                continue;
            double dealt = player->deal_damage(target, mult, 0, _dir);
            if (target == first)
                FxArt::bash_impact(target, _dir, raging);
            else
                FxArt::melee_hit(target, _dir, true, raging ? "rage"_id : "phys"_id, true);
            if (KnockSlam* flight = KnockSlam::launch(target, player, _dir, DISTANCE, std::max(dealt * SLAM_SHARE, 0.5),
                                                      val("stun"_id)))
                flight->trail = raging ? FxLib::AFTERIMAGE_RAGE : FxLib::AFTERIMAGE;
        }
        GameFeel::hit_stop(stop_frames(2));
        GameFeel::kick(_dir, 5);
        GameFeel::shake(0.35);
    }

    bool _guarding = false;
    Vec2 _dir{1, 0};
    double _stored = 0;    // damage that the shove will deal in addition
    double _shove_at = 0;  // the `time` at which the shove hits
};

}  // namespace

std::unique_ptr<Skill> make_bash(Player* player, Id id) { return std::make_unique<Bash>(player, id); }
