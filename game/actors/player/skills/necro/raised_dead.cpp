#include "game/actors/player/skills/necro/raised_dead.h"

#include "game/combat/combat.h"
#include "game/core/progression.h"

raised_dead::MinionStats raised_dead::minion_stats(const Spell* spell) {
    const Player* hero = spell->player;
    Vec2 more = hero->minion_pct();
    return {Progression::ref_life(hero->level) * spell->val("life"_id) / 100 * (1 + more.x / 100) *
                hero->minion_life_x(),
            hero->spell_avg() * spell->val("dmg"_id) / 100 * (1 + more.y / 100)};
}

Minion* raised_dead::summon(Spell* spell, Id kind, Vec2 at, double seconds) {
    auto [life, damage] = minion_stats(spell);
    Minion* minion = (new Minion)->setup(kind, spell, life, damage, seconds);
    minion->set_position(Combat::nearest_walkable(at));
    return spell->player->parent()->add_child(minion);
}

std::vector<Minion*> raised_dead::alive(Id kind) {
    std::vector<Minion*> result;
    for (const Ref<Actor>& ally : Combat::allies)
        if (auto* minion = dynamic_cast<Minion*>(ally.get());
            minion && !minion->dead && !minion->is_freeing() && (!kind || minion->kind == kind))
            result.push_back(minion);
    std::stable_sort(result.begin(), result.end(), [](Minion* a, Minion* b) { return a->born < b->born; });
    return result;
}
