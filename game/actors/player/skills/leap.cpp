#include "engine/tree/tree.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_body/fx_afterimage.h"

namespace {

// A jump to a chosen position. It damages and stuns the enemies there; heavy ones, such as elites and bosses, aren't
// stunned. The hero is invulnerable in the air.
class Leap : public Skill {
public:
    static constexpr double MAX_RANGE = 160, RADIUS = 44, HEIGHT = 34, KNOCKBACK = 24;  // px
    static constexpr double AIR_TIME = 0.42, RECOVER = 0.2, GHOST_EVERY = 0.035;        // s
    // TWICE_WITHIN: with "leap_double_cast", s after the first leap in which the second must land. AFTERSHOCK: with
    // "leap_aftershock", s until the same area is hit again.
    static constexpr double TWICE_WITHIN = 3, AFTERSHOCK = 2;

    using Skill::Skill;
    bool can_use() override { return Skill::can_use() && !player->caged; }
    bool steering() const override { return active && !_landed; }
    AimShape aim_shape(SkillAim aim) const override { return shape_ring(_landing_point(aim), _radius()); }

protected:
    void _begin(SkillAim aim) override {
        _from = player->global_position();
        _to = _landing_point(aim);
        _landed = false;
        _ghost_t = 0;
        player->set_facing(_to.x - _from.x);
        Sfx::play("leap_jump"_id);
        FxArt::takeoff(_from);
        player->rig->play({{0.1, -120, {0, -3}}, {AIR_TIME * 0.75, -140, {-1, -3}}, {AIR_TIME, 70, {4, 2}}});
        player->anim->kick(0, 2);
        player->anim->pose_lean = 2;
        player->set_pose("windup"_id);
    }

    void _update(double delta) override {
        if (!_landed) {
            _protects |= !std::exchange(player->invulnerable, true);
            double u = std::min(time / AIR_TIME, 1.0);
            player->set_global_position(_from.lerp(_to, u));
            _lift(4 * HEIGHT * u * (1 - u));
            if (u >= 1)
                return _land();
            if ((_ghost_t -= delta) <= 0) {
                _ghost_t = GHOST_EVERY;
                FxAfterimage::snapshot(player, player->enraged() ? FxLib::AFTERIMAGE_RAGE : FxLib::AFTERIMAGE);
            }
        }
        if (time >= AIR_TIME + RECOVER)
            finish();
    }

    void _end() override { _come_down(); }

private:
    double _radius() const { return RADIUS * player->area_mult(); }

    Vec2 _landing_point(SkillAim aim) const {
        Vec2 here = player->global_position();
        if (aim)
            return Combat::clamp_walkable(here, here + *aim * MAX_RANGE);
        Actor* target = player->current_target(MAX_RANGE);
        return Combat::clamp_walkable(here, target ? target->global_position()
                                                   : here + player->facing_dir() * (0.75 * MAX_RANGE));
    }

    void _lift(double px) {
        player->visual->set_position({player->visual->position().x, -std::round(px)});
        player->shadow->set_lift(px);
    }

    void _come_down() {
        _landed = true;
        if (std::exchange(_protects, false))
            player->invulnerable = false;
        _lift(0);
    }

    void _land() {
        _come_down();
        recovering = true;
        player->anim->pose_lean = 0;
        player->anim->kick(1, -3);
        player->set_pose("crouch"_id, 0.3);
        Sfx::play("leap_land"_id, 0, 0.04);
        Sfx::play("rock_spikes"_id, -4);
        GameFeel::flash({1, 0.95, 0.85}, 0.22);
        double r = _radius(), mult = val("dmg"_id) / 100;
        FxArt::ground_smash(_to, r);
        GameFeel::shake(0.7);
        GameFeel::kick({0, 1}, 6);
        std::vector<Actor*> targets = Combat::in_circle(_to, r);
        Combat::smash_circle(_to, r);
        for (Actor* target : targets) {
            Vec2 away = _to.direction_to(target->global_position());
            player->deal_damage(target, mult, KNOCKBACK, away, 150);
            FxArt::melee_hit(target, away);
            if (!target->dead && !target->heavy())
                target->stun(val("stun"_id));
        }
        GameFeel::hit_stop(stop_frames(targets.empty() ? 1 : 3));
        if (player->has_effect("leap_aftershock"_id))
            _aftershock(_to, r, mult);
        if (player->has_effect("leap_double_cast"_id)) {
            bool first = tree().game_time() > _twice_until;
            _twice_until = first ? tree().game_time() + TWICE_WITHIN : 0;
            if (first)
                cd_left = 0;
        }
    }

    // With the gear effect "leap_aftershock", the same area is hit again after AFTERSHOCK seconds.
    void _aftershock(Vec2 at, double r, double mult) {
        FxArt::cracks(at, "stone"_id, r * 0.8, 6);
        player->later(AFTERSHOCK, [this, at, r, mult] {
            FxArt::ground_smash(at, r);
            Sfx::play("rock_spikes"_id, -4, 0.08);
            GameFeel::shake(0.4);
            for (Actor* enemy : Combat::in_circle(at, r)) {
                player->effect_damage(enemy, player->weapon_avg() * mult, "fx:leap_aftershock"_id);
                enemy->knockback(at.direction_to(enemy->global_position()), 10);
                if (!enemy->dead && !enemy->heavy())
                    enemy->stun(val("stun"_id));
            }
        });
    }

    Vec2 _from, _to;
    bool _landed = true;
    bool _protects = false;  // true if this leap has made the hero invulnerable and must end that
    double _ghost_t = 0;
    // With the gear effect "leap_double_cast", the hero can leap twice before the cooldown starts. This is the game
    // time until which the next leap is the second one.
    double _twice_until = 0;
};

}  // namespace

std::unique_ptr<Skill> make_leap(Player* player, Id id) { return std::make_unique<Leap>(player, id); }
