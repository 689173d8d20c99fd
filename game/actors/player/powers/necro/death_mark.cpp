#include "game/actors/allies/grave_minion.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// If a monster dies soon after one of the hero's spells has hit it, a wraith can appear at its position and fight for
// him.
class DeathMark : public Power {
public:
    using Power::Power;
    void on_hit(const HeroHit& hit) override {
        if (Monster* monster = hit.spell ? dynamic_cast<Monster*>(hit.target) : nullptr; monster && !monster->dead)
            monster->set_mark("death_mark"_id, time_after(val("time"_id)));
    }
    void on_monster_death(Monster* monster) override {
        if (monster->mark("death_mark"_id).num() > now() &&
            GraveMinion::count("wraith"_id) < GraveMinion::grave("wraith"_id).cap)
            GraveMinion::call("wraith"_id, hero, hero->effect_k("summon_wraith"_id), monster->global_position());
    }
};

}  // namespace

std::unique_ptr<Power> make_death_mark(Player* hero, Id id) { return std::make_unique<DeathMark>(hero, id); }
