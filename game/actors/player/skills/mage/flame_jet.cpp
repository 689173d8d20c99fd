#include "engine/values/random.h"
#include "game/actors/player/skills/spell.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_light.h"

namespace {

// A cone of fire in front of the hero that burns while the button is held and the mana lasts. Its damage grows during
// the first two seconds. It takes a moment to turn in another direction.
class FlameJet : public Spell {
public:
    static constexpr double EVERY = 0.2;  // s between two hits
    static constexpr double HALF = 0.5;   // half the angle of the cone, rad
    static constexpr double TURN = 8;     // rad/s: how fast the cone turns
    // The damage factor grows from RAMP_FROM to RAMP_TO within RAMP_TIME seconds.
    static constexpr double RAMP_FROM = 0.8, RAMP_TO = 1.6, RAMP_TIME = 2;
    static constexpr double FAR_REACH = 1.3;  // factor on the range with the gear effect "jet_walk"

    using Spell::Spell;
    AimShape aim_shape(SkillAim aim) const override {
        return shape_cone(active ? _dir : aim_direction(aim, _reach()), _reach(), HALF);
    }
    double price() const override { return 0; }  // `_update()` takes the mana bit by bit
    bool affordable() override { return level() > 0 && player->can_pay(this, _mana_per_hit() * player->cost_mult()); }
    bool continues_cast() const override { return _out_of_mana; }
    void tick_cooldown(double delta) override {
        Spell::tick_cooldown(delta);
        _out_of_mana &= player->is_held(id);
    }

protected:
    void _begin(SkillAim aim) override {
        recovering = true;  // other skills may interrupt it
        _next = _held = 0;
        player->note_cast(this);
        _out_of_mana = false;
        _dir = aim_direction(aim, _reach());
        player->set_pose("channel"_id);
    }

    void _update(double delta) override {
        if (!player->is_held(id))
            return finish();
        _turn(delta);
        _held += delta;
        if ((_next -= delta) > 0)
            return;
        _next += EVERY;
        if (!affordable()) {
            _out_of_mana = true;
            return finish();
        }
        player->spend_resource(_mana_per_hit());
        _burn();
    }

    void _end() override {
        if (_light)
            _light->stop();
        _light = nullptr;
    }

private:
    double _mana_per_hit() const { return Spell::price() * EVERY; }
    double _reach() const { return radius_px("range"_id) * (player->has_effect("jet_walk"_id) ? FAR_REACH : 1); }

    void _turn(double delta) {
        Vec2 wanted = _dir;
        if (auto drag = player->held_aim.find(id); drag != player->held_aim.end() && drag_dir(drag->second) != Vec2()) {
            wanted = drag_dir(drag->second);
        } else if (player->target_within(1.5 * _reach())) {
            wanted = player->aim_dir(_reach());
        }
        _dir = _dir.rotated(std::clamp(double(_dir.angle_to(wanted)), -TURN * delta, TURN * delta));
        if (std::abs(_dir.x) > 0.1)
            player->set_facing(_dir.x);
        player->rig->play({{0.08, WeaponRig::aim_angle(_dir), {3, 0}}});
    }

    void _burn() {
        double reach = _reach(), ramp = lerp(RAMP_FROM, RAMP_TO, std::min(_held / RAMP_TIME, 1.0));
        Vec2 here = player->global_position();
        FxArt::flame_jet(here + Vec2(0, -11) + _dir * 6, _dir, reach, HALF);
        if (!_light)
            _light = FxArt::follow(player, "fire"_id, 1.3 * reach, 0.9, 0.2);
        if (_light)
            _light->follow_offset = _dir * (reach / 2);
        GameFeel::shake(0.08 + 0.06 * (ramp - RAMP_FROM) / 0.8);
        Sfx::play("flame_jet"_id, -6, 0.06);
        std::vector<Actor*> targets = Combat::in_cone(here, _dir, reach, HALF);
        Combat::smash_cone(here, _dir, reach, HALF);
        for (Actor* enemy : targets) {
            hit(enemy, dmg() * EVERY * ramp);
            if (!enemy->dead && Random::shared().chance(val("burn"_id) / 100))
                player->ignite(enemy, 1);
        }
    }

    double _next = 0;  // s until the next hit
    double _held = 0;  // s for which the jet has been burning
    // True if the fire has gone out for lack of mana while the button is held. It then goes on as soon as there is
    // mana.
    bool _out_of_mana = false;
    Vec2 _dir{1, 0};
    Ref<FxLight> _light;
};

}  // namespace

std::unique_ptr<Skill> make_flame_jet(Player* player, Id id) { return std::make_unique<FlameJet>(player, id); }
