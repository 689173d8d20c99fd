#include "engine/values/random.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {

// Searches the fresh corpses around the hero for loot. Corpses are searched only once. `Spoils` in game/world/loot/
// creates the loot when it receives the signal `Combat::searched`.
class Scavenge : public Skill {
public:
    static constexpr double SHOUT_AT = 0.1, TOTAL = 0.35;  // s

    using Skill::Skill;
    AimShape aim_shape(SkillAim) const override { return shape_self(radius_px()); }

protected:
    double _duration() const override { return TOTAL; }
    void _begin(SkillAim) override { player->rig->play({{SHOUT_AT, 75, {2, 2}}}); }

    void _update(double) override {
        if (time_reaches(SHOUT_AT)) {
            recovering = true;
            player->set_pose("stoop"_id, 0.3);
            _search();
        }
    }

private:
    void _search() {
        double r = radius_px();
        auto fallen = Combat::fresh_corpses(player->global_position(), r);
        Sfx::play("warcry"_id, -8, 0.15);
        FxArt::scavenge_call(player, r);
        if (fallen.empty())
            return Combat::damage_text(player->global_position() - Vec2(0, player->body_height + 6), "没有能搜的",
                                       {0.8, 0.75, 0.65});
        for (auto& body : fallen) {
            body->searched = true;
            if (Random::shared().chance(val("chance"_id) / 100))
                Combat::searched.emit(*body);  // `Spoils` also shows whether there was loot
            else
                FxArt::scavenge_corpse(body->pos, false);
        }
    }
};

}  // namespace

std::unique_ptr<Skill> make_scavenge(Player* player, Id id) { return std::make_unique<Scavenge>(player, id); }
