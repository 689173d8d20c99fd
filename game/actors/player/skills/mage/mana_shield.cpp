#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/strips/fx_sheet.h"
#include "game/fx/with_hero.h"

namespace {

// The visible shell of the mana shield. It flashes when it is hit and blinks shortly before it ends.
class ManaShieldFx : public FxSheet {
public:
    static constexpr double BLINK = 1.5;  // s
    static constexpr Vec2 MIDDLE{0, -13};

    explicit ManaShieldFx(Player* hero) : _hero(hero) {
        texture = FxArt::tex("cold"_id, "mana_shell"_id, 32, 40, 4);
        frames = 4;
        fps = 8;
        loop = true;
        follow = hero;
        follow_offset = MIDDLE;
    }

    void flash() {
        auto* hit = FxArt::sheet(FxArt::tex("cold"_id, "mana_hit"_id, 32, 40, 3), 3, global_position());
        hit->follow = _hero.get();
        hit->follow_offset = MIDDLE;
        hit->z = z;
    }

protected:
    void _step(double) override {
        if (!_hero || _hero->dead || _hero->mana_shield_left <= 0)
            return queue_free();
        if (_hero->mana_shield_flash > _last)
            flash();
        _last = _hero->mana_shield_flash;
        set_visible(_hero->mana_shield_left > BLINK || int(_hero->mana_shield_left * 8) % 2 == 0);
    }

private:
    Ref<Player> _hero;
    double _last = 0;
};

// Absorbs damage until its points or its time are used up.
class ManaShield : public Spell {
public:
    using Spell::Spell;
    double amount() const {
        return player->resource_cap() * val("mult"_id) *
               (player->has_effect("shield_more"_id) ? Player::CLEAR_SHIELD : 1);
    }

    void release(SkillAim) override {
        player->mana_shield_left = dur();
        player->mana_shield_max = player->mana_shield_hp = amount();
        Vec2 here = player->global_position();
        FxArt::ring(here, "cold"_id, 24);
        FxArt::flash(here, "cold"_id, 56);
        FxAtmos::swirl(here, 16, 12, "cold"_id);
        Sfx::play("mana_shield"_id, -3, 0.05);
        if (!player->mana_shield_fx || player->mana_shield_fx->is_freeing())
            player->mana_shield_fx = with_hero(Combat::add_air(new ManaShieldFx(player), here + ManaShieldFx::MIDDLE));
        if (auto* shell = dynamic_cast<ManaShieldFx*>(player->mana_shield_fx.get()))
            shell->flash();
    }
};

}  // namespace

std::unique_ptr<Skill> make_mana_shield(Player* player, Id id) { return std::make_unique<ManaShield>(player, id); }
