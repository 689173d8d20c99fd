#include "engine/values/random.h"
#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tuning.h"
#include "game/defs/class_defs.h"
#include "game/defs/skill_defs.h"

// The functions of `ClassDefs` and `SkillDefs` that need the current hero's record. They aren't in the folder defs/,
// because files there may not include `SaveManager`.

Id ClassDefs::id_of() { return id_of(SaveManager::get().current); }

std::string ClassDefs::random_name(Id cls) {
    const ClassRecord& row = def(cls);
    auto one_of = [](const std::string& characters) {
        return text::from_character(Random::shared().pick(text::characters(characters)));
    };
    std::string name;
    for (int i = 0; i < 50; i++) {
        std::string first = one_of(row.first_names);
        name = first + one_of(row.last_names);
        if (!SaveManager::get().name_taken(name))
            return name;
    }
    return name + std::to_string(Random::shared().whole(2, 99));
}

int SkillDefs::points(Id skill) { return SaveManager::get().current.dict("skills"_id).whole(skill); }

int SkillDefs::level_of(Id skill, const Dict& bonus) {
    if (is_basic(skill))
        return 1;
    return SaveManager::get().current.empty() ? Tuning::i("skill_level"_id) : points(skill) + bonus.whole(skill);
}

double SkillDefs::mana_points(double percent) {
    const ClassRecord::Resource& resource = ClassDefs::def().resource;
    return percent / 100 * (resource.base + resource.per_level * (SaveManager::get().current.whole("level"_id, 1) - 1));
}
