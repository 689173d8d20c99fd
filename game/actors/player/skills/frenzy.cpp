#include "game/actors/player/class_kit.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/basic_attack.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_body/fx_afterimage.h"

namespace {

// A quick swing. Swings that hit give the hero stacks of frenzy, which make him attack and walk faster for a while.
// Like a basic attack, it costs nothing and gives rage.
class Frenzy : public BasicAttack {
public:
    static constexpr double PACE = 0.8;  // factor on the duration of a basic attack
    static constexpr double PHANTOM_DELAY = 0.15, PHANTOM_MULT = 0.5;

    using BasicAttack::BasicAttack;
    AimShape aim_shape(SkillAim aim) const override {
        return shape_cone(aim_direction(aim, player->weapon.reach), player->weapon.reach, HALF_ANGLE);
    }
    bool aims_by_drag() const override { return true; }

protected:
    double interval() const override { return BasicAttack::interval() * PACE; }

    void _strike() override {
        double mult = val("dmg"_id) / 100;
        std::vector<Actor*> struck = cleave(mult, _down = !_down);
        if (struck.empty())
            return;
        player->gain_resource(val("rage"_id));
        player->add_frenzy();
        player->kit->on_swing(struck, mult, _dir);
        if (player->has_effect("frenzy_phantom"_id))
            _repeat_hits({struck.begin(), struck.end()}, mult);
    }

private:
    // With the gear effect "frenzy_phantom", an afterimage of the hero hits the same enemies again, for part of the
    // damage.
    void _repeat_hits(std::vector<Ref<Actor>> struck, double mult) {
        player->later(PHANTOM_DELAY, [hero = player, struck = std::move(struck), mult] {
            auto* ghost = FxAfterimage::snapshot(hero, FxLib::AFTERIMAGE_RAGE);
            ghost->alphas = {0.85, 0.8, 0.7, 0.6, 0.45, 0.3, 0.15};
            ghost->frames = int(ghost->alphas.size());
            ghost->fps = 12;
            for (const Ref<Actor>& target : struck)
                if (target && !target->dead)
                    hero->effect_damage(target, hero->hand_avg() * mult * PHANTOM_MULT, "fx:frenzy_phantom"_id);
        });
    }

    bool _down = false;
};

}  // namespace

std::unique_ptr<Skill> make_frenzy(Player* player, Id id) { return std::make_unique<Frenzy>(player, id); }
