#include "game/actors/player/demon_kit.h"
#include "game/actors/player/skills/mana_skill.h"

namespace {

// Switches the hero's immolation aura on or off. `DemonKit` deals the aura's damage and takes the mana for it.
class Immolation : public ManaSkill {
public:
    static constexpr double TOGGLE_GAP = 0.3;  // s until it can be switched again

    using ManaSkill::ManaSkill;
    double current_cooldown() const override { return TOGGLE_GAP; }
    bool lit() const override { return player->demon && player->demon->immolate_on; }
    double price() const override { return 0; }
    bool affordable() override {
        return level() > 0 && (lit() || player->has_resource(0.5 * player->mana_points(val("cost"_id))));
    }
    AimShape aim_shape(SkillAim) const override {
        return player->demon ? shape_self(player->demon->immolate_radius()) : AimShape();
    }

protected:
    void _begin(SkillAim) override {
        if (player->demon)
            player->demon->set_immolate(!player->demon->immolate_on);
        player->set_pose("raise"_id, 0.18);
    }
    void _update(double) override { finish(); }
};

}  // namespace

std::unique_ptr<Skill> make_immolation(Player* player, Id id) { return std::make_unique<Immolation>(player, id); }
