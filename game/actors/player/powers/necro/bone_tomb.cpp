#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/necro/raised_dead.h"
#include "game/core/progression.h"
#include "game/defs/skill_defs.h"
#include "game/fx/fx_art.h"

namespace {

// A monster that is killed by a bone spell can rise and fight for the hero as a minion for a while.
class BoneTomb : public Power {
public:
    using Power::Power;
    void on_hit(const HeroHit& hit) override {
        Monster* monster = hit.spell && hit.source && SkillDefs::throws_bones(hit.source->id)
                               ? dynamic_cast<Monster*>(hit.target)
                               : nullptr;
        if (!monster || !monster->dead || !monster->has_corpse() ||
            raised_dead::alive("risen"_id).size() >= size_t(val("most"_id)))
            return;
        Vec2 more = hero->minion_pct(), at = monster->global_position();
        monster->consume_corpse();
        double life =
            Progression::ref_life(hero->level) * val("life"_id) / 100 * (1 + more.x / 100) * hero->minion_life_x();
        double damage = hero->spell_avg() * val("dmg"_id) * strength() / 100 * (1 + more.y / 100);
        auto* risen = (new Minion)->setup("risen"_id, nullptr, life, damage, val("time"_id) * strength());
        risen->set_position(at);
        hero->parent()->add_child(risen);
        FxArt::raise(at);
    }
};

}  // namespace

std::unique_ptr<Power> make_bone_tomb(Player* hero, Id id) { return std::make_unique<BoneTomb>(hero, id); }
