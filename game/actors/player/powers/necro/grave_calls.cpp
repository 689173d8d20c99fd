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
// Each of these gear effects lets the hero summon one kind of minion.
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

// When the hero uses a skill other than the basic attack, a `GraveMinion` can appear. The kinds that his gear allows
// take turns, in the order of CALLS.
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
                called->died.connect(this, [this, kind = kind](Actor*) { _ready[kind] = time_after(REST); });
            return;
        }
    }

private:
    // Seconds from a minion's death until the next one of its kind can appear. Wraiths and skeleton mages don't wait.
    static constexpr double REST = 10;
    // Index of the kind whose turn is next, among the kinds that the hero's gear allows. Past the end: the first one.
    size_t _turn = 0;
    std::map<Id, double> _ready;  // kind -> game time from which it can appear again
};

}  // namespace

std::unique_ptr<Power> make_grave_calls(Player* hero, Id id) { return std::make_unique<GraveCalls>(hero, id); }
