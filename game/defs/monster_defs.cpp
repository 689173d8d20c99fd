#include "game/defs/monster_defs.h"

#include "engine/app/log.h"
#include "engine/canvas/texture.h"
#include "engine/files/files.h"
#include "engine/values/json.h"

namespace {
constexpr const char* TABLES = "data/monsters/";
Dict table;
Dict others;  // kinds that defs() doesn't contain: the training dummy
bool loaded = false;

void load() {
    loaded = true;
    for (const std::string& file : files::list(TABLES)) {
        if (!file.ends_with(".json"))
            continue;
        json::Parsed parsed = json::parse(files::read_or(TABLES + file));
        if (!parsed.ok())
            Log::error("monsters: " + file + ": " + parsed.error);
        for (auto& [kind, record] : parsed.value.dict())
            (file == "dummy.json" ? others : table).set(kind, record);
    }
}
}  // namespace

const Dict& MonsterDefs::defs() {
    if (!loaded)
        load();
    return table;
}

const Dict& MonsterDefs::get_def(Id kind) {
    static const Dict NONE;
    static std::unordered_map<Id, Dict> known;  // holds the records that are returned by reference
    auto found = known.find(kind);
    if (found != known.end())
        return found->second;
    const Value& listed = defs().get(kind);
    const Value& record = listed.is_dict() ? listed : others.get(kind);
    return record.is_dict() ? known.emplace(kind, record.dict()).first->second : NONE;
}

// Despite its name, the folder "placeholder" holds the final images of bodies, faces and weapons.
std::string MonsterDefs::texture_path(Id kind) {
    return "assets/placeholder/monsters/" + get_def(kind).text("texture"_id, kind.text()) + ".png";
}

std::vector<std::string> MonsterDefs::texture_paths(Id kind) {
    std::vector<std::string> found{texture_path(kind)};
    for (const char* other : {"_b", "_c"}) {
        std::string path = found[0];
        path.insert(path.size() - 4, other);
        if (Texture::exists(path))
            found.push_back(path);
    }
    return found;
}

std::string MonsterDefs::part_path(const std::string& part) {
    return "assets/placeholder/monsters/parts/" + part + ".png";
}
