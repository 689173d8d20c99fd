#include "game/actors/player/player.h"
#include "game/actors/player/powers/mage/lightning_count.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"
#include "game/defs/skill_defs.h"
#include "game/fx/fx_art.h"

namespace {

// After a certain number of lightning spells, a thunderstorm starts by itself. It doesn't replace one that the hero has
// cast.
class SparkStorm : public Power {
public:
    using Power::Power;
    void on_cast(const Spell* spell) override {
        if (!_lightning.due(spell, val("casts"_id)))
            return;
        if (!_storm)
            _storm = SkillDefs::make(hero, "thunderstorm"_id);
        if (!_storm)
            return;
        _storm->release({});
        FxArt::flash(hero->global_position() - Vec2(0, 30), "light"_id, 48, 0.9, 0.3);
        hero->say("雷暴", {0.85, 0.8, 1}, 0);
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (double rest = _storm ? _storm->time_left() : 0; rest > 0)
            list.push_back({.left = rest, .letter = "雷", .color = {0.32, 0.24, 0.55}});
        else if (_lightning.casts > 0)
            list.push_back({.letter = "雷", .color = {0.2, 0.17, 0.32}, .count = _lightning.casts, .perm = true});
    }

private:
    LightningCount _lightning;
    std::unique_ptr<Skill> _storm;
};

}  // namespace

std::unique_ptr<Power> make_spark_storm(Player* hero, Id id) { return std::make_unique<SparkStorm>(hero, id); }
