#include "game/actors/player/demon_kit.h"
#include "game/actors/player/skills/mana_skill.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/on_body/fx_afterimage.h"

namespace {

// A dash that damages the enemies on its way and puts a scar on each that survives (see `DemonKit`). Instead of a
// cooldown, it has charges, which return one by one.
class VoidStep : public ManaSkill {
public:
    // Seconds that the dash takes, that he needs after it, and for which he evades attacks.
    static constexpr double DASH = 0.1, RECOVER = 0.1, GUARD = 0.18;
    static constexpr double LANE = 14;   // px to each side of his way, in which enemies are hit
    static constexpr double PAST = 40;   // px that he dashes past his target, at most
    static constexpr double KNOCK = 10;  // px that enemies are pushed away
    static constexpr int GHOSTS = 4;     // afterimages that he leaves on the way

    using ManaSkill::ManaSkill;
    double current_cooldown() const override { return 0; }
    double full_time() const override { return DASH + RECOVER; }
    bool steering() const override { return active && !_arrived; }
    int badge() const override { return level() > 0 ? _charges : -1; }
    double cooldown_ratio() const override { return cd_left > 0 ? cd_left / _recharge_time() : 0; }
    bool can_use() override {
        _limit_charges();
        return ManaSkill::can_use() && _charges > 0 && !player->caged;
    }
    bool refund() override {
        if (_charges < 0 || _charges >= _max_charges())
            return false;
        _charges++;
        return true;
    }
    AimShape aim_shape(SkillAim aim) const override {
        Vec2 way = _target_point(aim) - player->global_position();
        return way.length() < 2 ? AimShape() : shape_lane({way.normalized()}, way.length(), 2 * LANE);
    }

    void tick_cooldown(double delta) override {
        ManaSkill::tick_cooldown(delta);
        if (level() <= 0)
            return;
        _limit_charges();
        _clock = _charges < _max_charges() ? _clock + delta : 0;
        if (_clock >= _recharge_time()) {
            _clock = 0;
            _charges++;
        }
        cd_left = _charges > 0 ? 0 : _recharge_time() - _clock;
    }

    void begin(SkillAim aim) override {
        ManaSkill::begin(aim);
        _charges = std::max(_charges - 1, 0);
    }

protected:
    void _begin(SkillAim aim) override {
        _from = player->global_position();
        _to = _target_point(aim);
        _dir = _from.distance_to(_to) > 1 ? _from.direction_to(_to) : player->facing_dir();
        _arrived = false;
        _ghosts = 0;
        player->set_facing(_dir.x);
        player->set_pose("dash"_id);
        if (player->demon) {
            player->demon->blink(GUARD);
            player->demon->on_blink(_from, _to);
        }
        FxAfterimage::snapshot(player, DemonKit::BLINK_COLOR);
        FxArt::flash(_from, "toxic"_id, 40, 0.8, 0.3);
        FxAtmos::smoke(_from, 10, 5, 0.4, FxAtmos::HAZE["toxic"_id]);
        Sfx::play("nun_blink"_id, -4, 0.1);
    }

    void _update(double) override {
        if (!_arrived) {
            double u = std::min(time / DASH, 1.0);
            player->set_global_position(_from.lerp(_to, u));
            for (; _ghosts < GHOSTS && u >= double(_ghosts + 1) / (GHOSTS + 1); _ghosts++)
                FxAfterimage::snapshot(player, DemonKit::BLINK_COLOR);
            if (u >= 1) {
                _arrived = recovering = true;
                player->stop_knock();
                _strike();
                player->set_pose("strike"_id, 0.16);
            }
        }
        if (time >= DASH + RECOVER)
            finish();
    }

    void _end() override {
        if (!std::exchange(_arrived, true))
            player->set_global_position(_to);
    }

private:
    int _max_charges() const {
        return std::max(int(val("charges"_id)), 1) + (player->demon ? player->demon->extra_charges() : 0);
    }
    void _limit_charges() {
        if (_charges < 0)
            _charges = _max_charges();
        _charges = std::min(_charges, _max_charges());
    }

    double _recharge_time() const {
        double faster = player->mstat("blink_recharge"_id) +
                        (player->demon ? player->demon->pv("swift_shadow"_id, "recharge"_id) : 0);
        double speed = std::max(player->stats->atk_speed, 0.5);
        return std::max(val("recharge"_id) * player->cd_mult() * std::max(1 - faster / 100, 0.25) / speed, 0.3);
    }

    Vec2 _target_point(SkillAim aim) const {
        Vec2 here = player->global_position(), end;
        double range = val("range"_id) * TILE;
        if (drag_dir(aim) != Vec2()) {
            end = here + *aim * range;
        } else if (Actor* target = player->current_target(range)) {
            Vec2 way = target->global_position() - here;
            end = here + way.normalized() * std::min(way.length() + PAST, range);
        } else {
            end = here + player->facing_dir() * (0.6 * range);
        }
        return Combat::clamp_walkable(here, end);
    }

    void _strike() {
        double mult = val("dmg"_id) / 100;
        FxArt::slash(_to - Vec2(0, 12), _dir, true, "toxic"_id);
        for (int i = 0; i < 4; i++)
            FxAtmos::streaks(_from.lerp(_to, 0.25 * i), 3, "toxic"_id, {40, 110}, _dir.angle(), 0.12);
        bool hit = false;
        for (Actor* enemy : DemonKit::in_lane(_from, _to, LANE)) {
            if (enemy->dead || !enemy->targetable())
                continue;
            hit = true;
            player->deal_damage(enemy, mult, KNOCK, _dir);
            FxArt::melee_hit(enemy, _dir, false, "toxic"_id, true);
            if (player->demon && !enemy->dead)
                player->demon->add_scar(enemy, val("scar"_id) / 100);
        }
        if (hit) {
            Sfx::play("shadow_claw"_id, -6, 0.12);
            GameFeel::hit_stop(stop_frames(1));
            GameFeel::kick(_dir, 3);
        }
        if (!player->demon)
            return;
        if (player->demon->immolate_on)
            player->demon->fire_trail(_from, _to);
        player->demon->blink_echo(_from, _to, mult);
    }

    int _charges = -1;  // -1: not set yet; `_limit_charges()` then sets it to the maximum
    double _clock = 0;  // s for which the next charge has been returning
    Vec2 _from, _to, _dir;
    bool _arrived = true;
    int _ghosts = 0;
};

}  // namespace

std::unique_ptr<Skill> make_void_step(Player* player, Id id) { return std::make_unique<VoidStep>(player, id); }
