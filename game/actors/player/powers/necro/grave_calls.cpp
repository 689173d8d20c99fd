#include "game/actors/allies/grave_minion.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/skill.h"
#include "game/core/land.h"
#include "game/defs/skill_defs.h"

#include <map>

namespace {

struct Call {
    Id effect, kind;
};
// clang-format off
// Gear effects and the kind of minion that each allows. The kinds take turns in this order.
const std::vector<Call> CALLS = {
    {"summon_knight",  "death_knight"},
    {"summon_reaper",  "reaper"},
    {"summon_dragon",  "bone_dragon"},
    {"summon_lich",    "lich"},
    {"summon_banshee", "banshee"},
    {"summon_abom",    "abomination"},
    {"summon_wraith",  "wraith"},
    {"summon_skelmage", "skel_mage"},
};
// clang-format on

// Each skill except the basic attack summons a `GraveMinion`. The kinds that the hero's gear allows take turns.
class GraveCalls : public Power {
public:
    using Power::Power;
    void on_skill(Skill* skill) override {
        if (Land::here().town || SkillDefs::is_basic(skill->id))
            return;
        std::vector<Call> known;
        std::copy_if(CALLS.begin(), CALLS.end(), std::back_inserter(known),
                     [&](const Call& call) { return hero->has_effect(call.effect); });
        for (size_t i = 0; i < known.size(); i++) {
            size_t at = (_turn + i) % known.size();
            auto [effect, kind] = known[at];
            if (GraveMinion::count(kind) >= GraveMinion::grave(kind).cap || now() < _ready[kind])
                continue;
            _turn = at + 1;
            GraveMinion* called = GraveMinion::call(kind, hero, hero->effect_k(effect));
            if (kind != "wraith"_id && kind != "skel_mage"_id)
                called->died.connect(this, [this, kind = kind](Actor*) { _ready[kind] = in(REST); });
            return;
        }
    }

private:
    static constexpr double REST = 10;  // s after its death until the next one of that kind
    size_t _turn = 0;
    std::map<Id, double> _ready;
};

}  // namespace

std::unique_ptr<Power> make_grave_calls(Player* hero, Id id) { return std::make_unique<GraveCalls>(hero, id); }
