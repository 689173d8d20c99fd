#include "engine/values/text.h"
#include "game/actors/player/skills/necro/raised_dead.h"
#include "game/combat/bone_pile.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"

namespace {

// Makes one of the hero's minions explode, but never his golem. It leaves a pile of bones, which counts as a corpse for
// other skills.
class Sacrifice : public Spell {
public:
    static constexpr double RANGE = 6 * TILE;  // px
    // Shares of the minion's maximum life: how much the gear effect "sacrifice_heal" heals the hero, and the life of
    // the bone pile that the minion leaves.
    static constexpr double HEAL = 0.25, BONES = 0.5;

    using Spell::Spell;
    bool affordable() override { return Spell::affordable() && _pick({}); }
    AimShape aim_shape(SkillAim aim) const override {
        Minion* minion = _pick(aim);
        return minion ? shape_ring(minion->global_position(), radius_px()) : AimShape();
    }

    void release(SkillAim aim) override {
        Minion* minion = _pick(aim);
        if (!minion)
            return;
        Vec2 at = minion->global_position();
        double r = radius_px(), life = minion->max_life, amount = life * val("dmg"_id) / 100;
        auto* bones = new BonePile;
        bones->life = life * BONES;
        Combat::add_ground(bones, at);
        minion->sacrificed = true;
        minion->collapse();
        FxArt::explode(at, r, "blood"_id);
        FxArt::chunks(at, "bone"_id, 8, {40, 110}, {80, 150});
        FxArt::chunks(at, "gore"_id, 5, {40, 100}, {70, 130});
        FxSpell::feel(1, {}, "blood"_id);
        Sfx::play("sacrifice"_id, -2, 0.08);
        std::vector<Actor*> targets = Combat::in_circle(at, r);
        Combat::smash_circle(at, r);
        for (Actor* enemy : targets)
            hit(enemy, amount, 10);
        if (player->has_effect("sacrifice_heal"_id) && player->can_heal())
            _heal(std::min(HEAL * life, player->max_life - player->life));
    }

private:
    Minion* _pick(SkillAim aim) const {
        Vec2 there = player->global_position() + (drag_dir(aim) == Vec2() ? Vec2() : *aim * RANGE);
        Minion* best = nullptr;
        for (Minion* minion : raised_dead::alive())
            if (minion->kind != "golem"_id &&
                (!best || there.distance_to(minion->global_position()) < there.distance_to(best->global_position())))
                best = minion;
        return best;
    }

    void _heal(double amount) {
        player->life += amount;
        if (amount >= 1)
            Combat::damage_text(player->global_position() - Vec2(0, player->body_height + 8),
                                text::format("+%d", {amount}), {0.5, 1, 0.5});
    }
};

}  // namespace

std::unique_ptr<Skill> make_sacrifice(Player* player, Id id) { return std::make_unique<Sacrifice>(player, id); }
