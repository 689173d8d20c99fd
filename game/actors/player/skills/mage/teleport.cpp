#include "game/actors/monsters/monster.h"
#include "game/actors/player/skills/spell.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"
#include "game/fx/on_body/fx_afterimage.h"

namespace {

// Moves the hero to the target point at once. Enemies don't stop him, but walls do.
class Teleport : public Spell {
public:
    // px: radius of the gear effect "teleport_frost", and how far it pushes enemies away.
    static constexpr double FROST_RADIUS = 2.2 * TILE, FROST_PUSH = 36;

    using Spell::Spell;
    bool can_use() override { return Spell::can_use() && !player->caged; }
    AimShape aim_shape(SkillAim aim) const override { return point_shape(aim, val("range"_id) * TILE, 7); }

    void release(SkillAim aim) override {
        Vec2 from = player->global_position(), to = aim_point(aim, val("range"_id) * TILE);
        FxAfterimage::snapshot(player, FxSpell::main("light"_id));
        FxArt::blink(from);
        player->set_global_position(to);
        player->stop_knock();
        FxArt::blink(to, true);
        FxArt::ring(to, "magic"_id, 22);
        player->anim->flash(0.12, {0.8, 0.7, 1});
        GameFeel::kick({0, 1}, 2);
        Sfx::play("teleport"_id, -3, 0.08);
        if (player->has_effect("teleport_frost"_id))
            _frost(to);
    }

protected:
    // Without a drag the hero doesn't turn to an enemy, because he teleports in the direction he faces.
    void _windup(SkillAim aim) override { Spell::_windup(aim.value_or(player->facing_dir())); }
    double cast_time() const override { return 0.08 / player->cast_speed(); }
    double recover_time() const override { return 0.08 / player->cast_speed(); }

    Vec2 aim_point(SkillAim aim, double max_px) const override {
        Vec2 here = player->global_position();
        return Combat::clamp_walkable(here, here + aim.value_or(player->facing_dir()) * max_px);
    }

private:
    void _frost(Vec2 at) {
        FxArt::explode(at, FROST_RADIUS, "cold"_id, 2);
        FxArt::nova(at, 0.7 * FROST_RADIUS);
        Sfx::play("freeze"_id, -5, 0.1);
        GameFeel::shake(0.2);
        for (Actor* enemy : Combat::in_circle(at, FROST_RADIUS)) {
            Vec2 away = at.direction_to(enemy->global_position());
            enemy->knockback(away, FROST_PUSH);
            if (auto* monster = dynamic_cast<Monster*>(enemy)) {
                monster->chill(Player::CHILL_SLOW, player->chill_time());
                FxSpell::hit(monster, "cold"_id, away);
            }
        }
    }
};

}  // namespace

std::unique_ptr<Skill> make_teleport(Player* player, Id id) { return std::make_unique<Teleport>(player, id); }
