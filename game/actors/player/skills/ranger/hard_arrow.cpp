#include "game/actors/player/ranger_kit.h"
#include "game/actors/player/skills/mana_skill.h"
#include "game/actors/player/skills/ranger/rg_attack.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/fx_light.h"
#include "game/fx/in_air/fx_ripple.h"

namespace {

// The hero draws his bow while the button is held. When the player releases it, he shoots an arrow that flies through
// all enemies on its way. The longer he has drawn, the larger and stronger it is.
class HardArrow : public ManaSkill {
public:
    static constexpr double LEAST_SIZE = 1.4, MOST_SIZE = 3.2;  // factors on the arrow's size: uncharged, fully charged
    static constexpr double RECOVER = 0.25;                     // s
    static constexpr double FULL = 0.99;                        // from this part of the charge on, it counts as full

    using ManaSkill::ManaSkill;
    bool shoots() const override { return player->ranger && player->ranger->has_bow(); }
    bool affordable() override { return ManaSkill::affordable() && shoots(); }
    std::string refusal_text() override { return shoots() ? "" : RangerAttack::NO_BOW; }
    bool aims_by_drag() const override { return true; }
    double move_mult() const override { return GameFeel::attack_move_ranged; }
    AimShape aim_shape(SkillAim aim) const override {
        return shape_lane({_direction(aim)}, val("range"_id) * TILE, 2 * RangerKit::ARROW_RADIUS * _size());
    }

    void begin(SkillAim aim) override {
        ManaSkill::begin(aim);
        cd_left = 0;  // the cooldown starts when he stops drawing the bow
    }

protected:
    void _begin(SkillAim aim) override {
        _drawing = true;
        _charge = _swirl_in = 0;
        _full_after = val("charge"_id) * (1 - player->ranger->charge_cut() / 100);
        _turn(aim);
        player->set_pose("windup"_id);
        player->rig->play({{0.15, -15, {-4, 0}}});
        if (Sfx::has("bow_draw"_id))
            Sfx::play("bow_draw"_id);
        else
            Sfx::play("whirl_whoosh"_id, -8);
        _glow = FxArt::follow(player, "wind"_id, 30, 1, 0.1, {0, -12});
    }

    void _update(double delta) override {
        if (!_drawing) {
            if (time >= _shot_at + RECOVER)
                finish();
            return;
        }
        auto drag = player->held_aim.find(id);
        SkillAim aim = drag == player->held_aim.end() ? SkillAim() : SkillAim(drag->second);
        _turn(aim);
        bool was_full = _ratio() >= FULL;
        if (player->is_held(id))
            _charge = std::min(_charge + delta, _full_after);
        double ratio = _ratio();
        if (ratio >= FULL && !was_full) {
            FxArt::flare(player->center() + _dir * 10, "wind"_id, 12);
            FxArt::ring(player->global_position(), "wind"_id, 24);
        }
        player->aim_preview = {id, aim.value_or(_dir)};
        if (_glow)
            _glow->energy = 1 + 1.5 * ratio;
        if ((_swirl_in -= delta) <= 0) {
            _swirl_in = 0.12 - 0.08 * ratio;
            FxAtmos::swirl(player->global_position() + _dir * 10, 10 + 8 * ratio, 2, "wind"_id, 4, 1, 0.1, 6);
        }
        if (!player->is_held(id))
            _release_arrow(ratio);
    }

    void _end() override {
        if (std::exchange(_drawing, false))
            cd_left = total_cooldown();
        _clear();
    }

private:
    double _ratio() const { return _full_after > 0 ? _charge / _full_after : 1; }
    double _size(double ratio) const { return lerp(LEAST_SIZE, MOST_SIZE, ratio); }
    double _size() const { return _size(_drawing ? _ratio() : 0); }
    Vec2 _direction(SkillAim aim) const {
        return aim_direction(aim, val("range"_id) * TILE, RangerKit::ARROW_SPEED * TILE);
    }
    void _turn(SkillAim aim) {
        _dir = _direction(aim);
        player->set_facing(_dir.x);
    }

    void _clear() {
        if (player->aim_preview.skill == id)
            player->aim_preview = {};
        if (_glow)
            _glow->stop();
        _glow = nullptr;
    }

    void _release_arrow(double ratio) {
        _drawing = false;
        recovering = true;
        _shot_at = time;
        cd_left = total_cooldown();
        _clear();
        RangerKit* kit = player->ranger;
        double mult = val("dmg"_id) / 100 * lerp(val("min"_id) / 100, 1.0, ratio) *
                      (1 + kit->pv("draw_master"_id, "dmg"_id) / 100 * ratio);
        double size = _size(ratio);
        player->set_pose("strike"_id, 0.2);
        player->anim->kick(3 + 3 * ratio);
        kit->shoot_sound(2);
        Sfx::play("whirl_whoosh"_id, -4);
        GameFeel::kick(-_dir, 2 + 3 * ratio);
        Vec2 here = player->global_position();
        FxArt::bash_wave(player->center() + _dir * 10, _dir, "wind"_id, 40 + 80 * ratio);
        FxArt::ring(here, "wind"_id, 22 + 30 * ratio);
        FxArt::dust(here, 3 + int(5 * ratio), 6, -_dir);
        _shoot(_dir, mult, size, 18 + 20 * ratio, true);
        if (ratio < FULL)
            return;
        GameFeel::shake(0.25);
        FxArt::flash(here, "wind"_id, 80, 1.3);
        FxRipple::spawn(here, 80, 5, 0.45, "wind"_id);
        if (player->has_effect("twin_hard"_id))
            for (double side : {-RangerKit::TWIN_ANGLE, RangerKit::TWIN_ANGLE})
                _shoot(_dir.rotated(side), mult * RangerKit::TWIN_MULT * player->effect_k("twin_hard"_id), size * 0.7,
                       10, false);
    }

    // Shoots one arrow. With the gear effect "twin_hard", a fully charged shot has another one to each side of the
    // `middle` one. Only the middle one can get stronger with each enemy that it has hit, and shorten the cooldown by
    // its kills.
    void _shoot(Vec2 dir, double mult, double size, double knock, bool middle) {
        auto passed = std::make_shared<int>(0);
        auto strike = [self = Ref<HardArrow>(this), passed, dir, mult, knock, middle](Actor* enemy, Vec2) {
            if (!self)
                return;
            RangerKit* kit = self->player->ranger;
            kit->hit(enemy, mult, knock, dir, false, 0,
                     kit->gale_gear() * (middle ? kit->pierce_ramp((*passed)++) : 1));
            FxArt::melee_hit(enemy, dir, true, "phys"_id, true);
            kit->hit_sound(true);
            GameFeel::hit_stop(1);
            if (middle && enemy->dead)
                self->cd_left = std::max(self->cd_left - kit->pv("sunpierce"_id, "cd"_id), 0.0);
        };
        player->ranger->arrow(dir, val("range"_id), strike, "wind"_id, size, true, 1.1);
    }

    bool _drawing = false;
    double _charge = 0, _full_after = 2;  // s for which he has drawn the bow, and after which the charge is full
    double _swirl_in = 0;                 // s until the next visual effect around the bow
    double _shot_at = 0;                  // the `time` at which he shot
    Vec2 _dir{1, 0};
    Ref<FxLight> _glow;
};

}  // namespace

std::unique_ptr<Skill> make_hard_arrow(Player* player, Id id) { return std::make_unique<HardArrow>(player, id); }
