#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/spell.h"
#include "game/bodies/status_entry.h"
#include "game/defs/skill_defs.h"
#include "game/fx/fx_art.h"

#include <cmath>

namespace {

// Each bone spell except the basic attack gives the hero a bone plate, up to a maximum. A plate absorbs one hit
// completely.
class BoneArmor : public Power {
public:
    using Power::Power;
    void on_cast(const Spell* spell) override {
        if (SkillDefs::throws_bones(spell->id) && !SkillDefs::is_basic(spell->id))
            _plates = std::min(_plates + 1, int(std::floor(val("most"_id) * strength() + 0.5)));
    }
    double adjust_damage_taken(double amount) override {
        if (_plates <= 0)
            return amount;
        _plates--;
        FxArt::spark_hit(hero->center(), "bone"_id, {0, -1}, 4);
        hero->say("骨甲", {0.9, 0.88, 0.75}, 0.3);
        return 0;
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (_plates > 0)
            list.push_back({.letter = "骨", .color = {0.45, 0.42, 0.32}, .count = _plates});
    }

private:
    int _plates = 0;
};

}  // namespace

std::unique_ptr<Power> make_bone_armor(Player* hero, Id id) { return std::make_unique<BoneArmor>(hero, id); }
