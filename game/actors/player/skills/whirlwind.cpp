#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/strips/fx_sheet.h"

namespace {

// While the button is held, the hero spins and hits all enemies around him again and again. He can walk meanwhile. He
// uses up rage, also if nobody is hit, and stops when he has too little.
class Whirlwind : public Skill {
public:
    static constexpr double PACE = 0.4;  // time between two hits, as a share of the duration of a basic attack
    static constexpr double KNOCK = 2;   // px that enemies are pushed away

    using Skill::Skill;
    double price() const override { return 0; }  // `_update()` takes the rage bit by bit
    bool affordable() override { return level() > 0 && player->can_pay(_rage_per_hit()); }
    double move_mult() const override { return 0.95; }
    AimShape aim_shape(SkillAim) const override { return shape_self(radius_px("reach"_id)); }

protected:
    void _begin(SkillAim) override {
        recovering = true;  // other skills may interrupt it
        _next = 0;
        player->rig->start_spin();
        _blades = FxArt::whirl(player, player->enraged());
    }

    void _update(double delta) override {
        _next -= delta;
        if (!player->is_held(id))
            return finish();
        if (_next > 0)
            return;
        if (!affordable())
            return finish();
        player->spend_resource(_rage_per_hit());
        _next = _hit_interval();
        _strike();
    }

    void _end() override {
        cd_left = std::max(_next, 0.0);  // otherwise pressing the button again and again would give more hits
        player->rig->stop_spin();
        if (_blades)
            _blades->queue_free();
    }

private:
    double _hit_interval() const {
        return PACE * player->weapon.interval / std::max(player->attack_speed_factor(), 0.1);
    }
    double _rage_per_hit() const { return val("cost"_id) * _hit_interval(); }

    void _strike() {
        Vec2 here = player->global_position();
        double r = radius_px("reach"_id);
        Sfx::play("whirl_whoosh"_id, -6, 0.12);
        FxArt::gust(player, r, player->enraged());
        std::vector<Actor*> targets = Combat::in_circle(here, r);
        Combat::smash_circle(here, r);
        for (Actor* target : targets) {
            if (target->dead)
                continue;
            player->deal_damage(target, val("dmg"_id) / 100, KNOCK);
            FxArt::melee_hit(target, here.direction_to(target->global_position()), false,
                             player->enraged() ? "rage"_id : "phys"_id, target != targets.front());
        }
        if (!targets.empty())
            GameFeel::shake(0.08);
    }

    double _next = 0;  // s until the next hit
    Ref<FxSheet> _blades;
};

}  // namespace

std::unique_ptr<Skill> make_whirlwind(Player* player, Id id) { return std::make_unique<Whirlwind>(player, id); }
