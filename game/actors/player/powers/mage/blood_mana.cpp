#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"
#include "game/actors/player/skills/spell.h"
#include "game/bodies/body_animator.h"

namespace {

// If the hero has too little mana for a spell, he pays the rest with his mana shield or his life. Such a spell deals
// more damage.
class BloodMana : public Power {
public:
    using Power::Power;
    double mana_needed(double mana, const Spell*) const override {
        return std::max(mana - (hero->life - 1 + hero->mana_shield.points()), 0.0);
    }
    double mana_paid(double mana, const Spell* spell) override {
        double factor = std::max(hero->cost_mult(), 0.01), held = std::max(hero->resource, 0.0);
        if (hero->resource >= mana * factor - ROUNDING)
            return mana;
        hero->self_drain(mana * factor - held);
        hero->powers->cast_factors.add(spell, mult(), id);
        hero->anim->flash(0.1, {1, 0.25, 0.2});
        return held / factor;
    }

private:
    static constexpr double ROUNDING = 1e-6;  // a smaller lack of mana is a rounding error
};

}  // namespace

std::unique_ptr<Power> make_blood_mana(Player* hero, Id id) { return std::make_unique<BloodMana>(hero, id); }
