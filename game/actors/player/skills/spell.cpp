#include "game/actors/player/skills/spell.h"

#include "game/actors/player/skills/skill_defs.h"

Spell::Spell(Player* player, Id id) : Skill(player, id) {
    const Dict& record = SkillDefs::info(id);
    elem = record.id("elem");
    for (const Value& tag : record.list("tags"))
        tags.push_back(tag.id());
}

Id Spell::fx_elem() const { return SkillDefs::info(id).id("fx", elem ? elem : "magic"_id); }
bool Spell::has_val(Id key) const { return SkillDefs::info(id).dict("vals").has(key); }
