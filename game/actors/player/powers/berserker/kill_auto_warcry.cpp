#include "engine/values/random.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/skill.h"
#include "game/defs/skill_defs.h"

namespace {

// Each kill has a chance to trigger the skill "warcry", even if the hero hasn't learned it.
class KillAutoWarcry : public Power {
public:
    using Power::Power;
    void on_kill(Actor*) override {
        if (!Random::shared().chance(val("chance"_id)))
            return;
        Skill* warcry = hero->skill("warcry"_id);
        if (!warcry) {
            if (!_own)
                _own = SkillDefs::make(hero, "warcry"_id);
            warcry = _own.get();
        }
        if (warcry)
            warcry->shout(true);
    }

private:
    std::unique_ptr<Skill> _own;  // used if the hero's class doesn't have the skill
};

}  // namespace

std::unique_ptr<Power> make_kill_auto_warcry(Player* hero, Id id) { return std::make_unique<KillAutoWarcry>(hero, id); }
