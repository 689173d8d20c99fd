#include "game/defs/death_causes.h"

#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/values/json.h"

#include <unordered_map>

const DeathCause& DeathCauses::get(Id cause) {
    static std::unordered_map<Id, DeathCause> all = [] {
        json::Parsed parsed = json::parse(files::read_or("data/deaths.json"));
        if (!parsed.ok())
            Log::error("data/deaths.json: " + parsed.error);
        std::unordered_map<Id, DeathCause> causes;
        for (const auto& [id, row] : parsed.value.dict())
            causes[id] = {row.dict().text("cause"_id), row.dict().text("hint"_id)};
        return causes;
    }();
    return all.try_emplace(cause, DeathCause{cause.text(), ""}).first->second;
}
