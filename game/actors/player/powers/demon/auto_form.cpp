#include "game/actors/player/demon_kit.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {

// When the hero's life gets low, he changes into his demon form by himself, if the skill "metamorph" is ready. In
// return, his life can't exceed a part of its maximum (see `Player::LIFE_LOCK`).
class AutoForm : public Power {
public:
    using Power::Power;
    void on_hurt(double) override {
        if (!hero->demon || hero->dead || hero->demon->form_on() || hero->life <= 0 ||
            hero->life >= hero->max_life * val("below"_id))
            return;
        Skill* form = hero->skill("metamorph"_id);
        if (!form || form->level() <= 0 || form->cd_left > 0)
            return;
        form->cd_left = form->total_cooldown();
        hero->demon->start_form(form->form_time());
        FxArt::explode(hero->global_position(), 40, "toxic"_id, 2);
        hero->anim->flash(0.2, DemonKit::FORM_TINT);
        Sfx::play("shadow_roar"_id, -4, 0.05);
        Combat::damage_text(hero->center() - Vec2(0, 20), "魔化", DemonKit::BLINK_COLOR);
    }
};

}  // namespace

std::unique_ptr<Power> make_auto_form(Player* hero, Id id) { return std::make_unique<AutoForm>(hero, id); }
