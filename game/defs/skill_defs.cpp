#include "game/defs/skill_defs.h"

#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/values/json.h"
#include "engine/values/lists.h"
#include "engine/values/text.h"
#include "game/defs/class_defs.h"

#include <algorithm>
#include <unordered_map>

namespace {

struct ClassSkills {
    std::vector<Id> all;  // all skills, in the order of the file
    std::vector<SkillDefs::Page> pages;
    Id attack;                // the basic attack
    std::vector<Id> sandbox;  // see SkillDefs::sandbox_slots()
};

struct SkillTables {
    std::unordered_map<Id, ClassSkills> classes;
    std::unordered_map<Id, Dict> records;  // of all classes; ids are unique

    SkillTables() {
        for (Id cls : ClassDefs::ids())
            _read(cls);
    }

private:
    void _read(Id cls) {
        std::string path = "data/skills/" + cls.text() + ".json";
        json::Parsed parsed = json::parse(files::read_or(path));
        if (!parsed.ok())
            Log::error(path + ": " + parsed.error);
        Dict file = parsed.value.dict();
        ClassSkills& own = classes[cls];
        own.attack = file.id("attack"_id);
        own.sandbox = ids_of(file.list("sandbox"_id));
        for (const Value& page : file.list("pages"_id))
            own.pages.push_back({page.dict().text("title"_id), ids_of(page.dict().list("skills"_id))});
        for (auto& [id, record] : file.dict("skills"_id)) {
            own.all.push_back(id);
            records.emplace(id, record.dict());
        }
    }
};

const SkillTables& skill_tables() {
    static const SkillTables all;
    return all;
}
const ClassSkills& of(Id cls) { return skill_tables().classes.at(ClassDefs::has(cls) ? cls : ClassDefs::id_of()); }

}  // namespace

const std::vector<SkillDefs::Page>& SkillDefs::pages(Id cls) { return of(cls).pages; }
Id SkillDefs::basic_id(Id cls) { return of(cls).attack; }
bool SkillDefs::is_basic(Id skill) { return info(skill).flag("basic"_id); }
bool SkillDefs::throws_bones(Id skill) {
    return skill == "bone_teeth"_id || skill == "bone_spear"_id || skill == "bone_spirit"_id;
}
bool SkillDefs::is_passive(Id skill) { return info(skill).flag("passive"_id); }
bool SkillDefs::owns(Id skill, Id cls) { return contains(of(cls).all, skill); }
bool SkillDefs::exists(Id skill) { return skill_tables().records.count(skill); }
std::string SkillDefs::display_name(Id skill) { return info(skill).text("name"_id, skill.text()); }

const Dict& SkillDefs::info(Id skill) {
    static const Dict UNKNOWN;
    auto found = skill_tables().records.find(skill);
    return found == skill_tables().records.end() ? UNKNOWN : found->second;
}

std::vector<Id> SkillDefs::all_ids(bool with_basic, Id cls) {
    std::vector<Id> result;
    for (const Page& page : pages(cls))
        for (Id skill : page.skills)
            if (with_basic || !is_basic(skill))
                result.push_back(skill);
    return result;
}

std::vector<Id> SkillDefs::active_ids(Id cls) {
    std::vector<Id> result = all_ids(true, cls);
    std::erase_if(result, is_passive);
    return result;
}

std::vector<Id> SkillDefs::scripts(Id cls) {
    std::vector<Id> result = of(cls).all;
    std::erase_if(result, is_passive);
    return result;
}

std::vector<Id> SkillDefs::sandbox_slots(Id cls) { return of(cls).sandbox; }

double SkillDefs::value(Id skill, Id key, int level) {
    List entry = info(skill).dict("vals"_id).list(key);
    double step = entry.get(1).num(), value = entry.get(0).num() + step * level;
    if (entry.size() < 3)
        return value;
    double limit = entry.get(2).num();
    return step < 0 ? std::max(value, limit) : std::min(value, limit);
}

std::string SkillDefs::grow_text(Id skill, const List& row, int level) {
    double shown = value(skill, row.get(1).id(), level);
    if (row.get(3).text() == "mana")
        shown = mana_points(shown);
    return text::format(row.get(2).text(), {shown + 1e-9});  // otherwise 0.1 * 30 could be shown as 2.9
}

Id SkillDefs::weapon_kind(Id weapon_art) {
    const std::string& art = weapon_art.text();
    if (art.find("axe") != art.npos)
        return "axe"_id;
    return art.find("mace") != art.npos || art.find("maul") != art.npos ? "mace"_id : "sword"_id;
}

Dict SkillDefs::passive_mods(const std::function<int(Id)>& level_of, Id weapon_kind, Id cls) {
    Dict sums;
    for (Id skill : of(cls).all) {
        const Dict& record = info(skill);
        bool fits = !record.has("weapon"_id) || record.id("weapon"_id) == weapon_kind;
        int level = record.has("mods"_id) ? level_of(skill) : 0;
        for (auto& [stat, key] : record.dict("mods"_id))
            sums[stat] = sums.num(stat) + (fits && level > 0 ? value(skill, key.id(), level) : 0);
    }
    return sums;
}
