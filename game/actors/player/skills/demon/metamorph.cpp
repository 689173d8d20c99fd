#include "game/actors/player/demon_kit.h"
#include "game/actors/player/skills/mana_skill.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/on_body/fx_follow.h"

namespace {

// Turns the hero into his demon form for a while. The cooldown starts at once, and usually ends `gap_after()` seconds
// after the form.
class Metamorph : public ManaSkill {
public:
    static constexpr double CAST = 0.3;  // s

    using ManaSkill::ManaSkill;
    double form_time() const override { return val("time"_id) + _passive_bonus("time"_id); }
    double gap_after() const override {
        int worn = std::clamp(player->effect_level("form_cd"_id), 0, 2);
        return val("cd"_id) * (1 - _passive_bonus("cdr"_id) / 100) * player->cd_mult() * (1 - DemonKit::FORM_CD[worn]);
    }
    double current_cooldown() const override { return form_time() + gap_after(); }
    double total_cooldown() const override { return current_cooldown(); }
    bool can_use() override { return ManaSkill::can_use() && !(player->demon && player->demon->form_on()); }

protected:
    void _begin(SkillAim) override {
        player->set_pose("raise"_id);
        FxFollow::Mark before = FxFollow::mark();
        FxArt::cast(player, "toxic"_id, true);
        FxAtmos::swirl(player->global_position(), 24, 16, "toxic"_id);
        FxFollow::attach(player, before);
        Sfx::play("shadow_inhale"_id, -4, 0.05);
    }

    void _update(double) override {
        if (!recovering) {
            recovering = true;
            if (player->demon)
                player->demon->start_form(form_time());
            Vec2 here = player->global_position();
            FxFollow::Mark before = FxFollow::mark();
            FxArt::explode(here, 48, "toxic"_id, 2);
            FxArt::ring(here, "toxic"_id, 64);
            FxAtmos::smoke(here, 24, 10, 0.7, FxAtmos::HAZE["toxic"_id]);
            FxFollow::attach(player, before);
            player->anim->flash(0.2, DemonKit::FORM_TINT);
            player->set_pose("raise"_id, 0.2);
            GameFeel::shake(0.3);
            GameFeel::flash({0.6, 1, 0.4}, 0.1);
            Sfx::play("shadow_roar"_id, -4, 0.05);
        }
        if (time >= CAST)
            finish();
    }

private:
    double _passive_bonus(Id key) const { return player->demon ? player->demon->pv("demon_blood"_id, key) : 0; }
};

}  // namespace

std::unique_ptr<Skill> make_metamorph(Player* player, Id id) { return std::make_unique<Metamorph>(player, id); }
