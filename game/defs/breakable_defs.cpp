#include "game/defs/breakable_defs.h"

#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/values/json.h"
#include "engine/values/lists.h"
#include "engine/values/text.h"

#include <unordered_map>

namespace {

BreakableOutcome outcome(const Dict& record) {
    BreakableOutcome inside{.loot = record.id("loot"_id),
                            .gold = record.whole("gold"_id),
                            .rare = record.flag("rare"_id),
                            .rise = record.flag("rise"_id),
                            .toast = record.text("say"_id)};
    // `out` is written like "imp 1-2".
    if (std::vector<std::string> out = text::split(record.text("out"_id), " ", false); out.size() == 2) {
        std::vector<std::string> count = text::split(out[1], "-");
        inside.spawn = out[0];
        inside.min = int(text::to_number(count.front()));
        inside.max = int(text::to_number(count.back()));
    }
    return inside;
}

std::vector<BreakableKind> read() {
    json::Parsed parsed = json::parse(files::read_or("data/breakables.json"));
    if (!parsed.ok())
        Log::error("data/breakables.json: " + parsed.error);
    std::vector<BreakableKind> kinds;
    for (const auto& [id, value] : parsed.value.dict()) {
        Dict record = value.dict();
        BreakableKind kind{.id = id,
                           .name = record.text("name"_id),
                           .hits = record.whole("hits"_id, 1),
                           .special = record.flag("opens"_id),
                           .look = record.id("look"_id, id)};
        for (const Value& chance : record.list("inside"_id))
            kind.outcomes.push_back({chance.list()[0].whole(), outcome(chance.list()[1].dict())});
        kinds.push_back(kind);
    }
    return kinds;
}

}  // namespace

const std::vector<BreakableKind>& BreakableDefs::kinds() {
    static const std::vector<BreakableKind> KINDS = read();
    return KINDS;
}

const BreakableKind* BreakableDefs::get_def(Id id) {
    static const std::unordered_map<Id, const BreakableKind*> BY_ID = [] {
        std::unordered_map<Id, const BreakableKind*> all;
        for (const BreakableKind& kind : kinds())
            all[kind.id] = &kind;
        return all;
    }();
    auto found = BY_ID.find(id);
    return found == BY_ID.end() ? nullptr : found->second;
}

const BreakableOutcome& BreakableDefs::roll(Id kind, Random& random) {
    static const BreakableOutcome NOTHING;
    const BreakableKind* def = get_def(kind);
    if (!def)
        return NOTHING;
    auto drawn = pick_weighted(def->outcomes, random, [](const auto& chance) { return chance.weight; });
    return drawn == def->outcomes.end() ? NOTHING : drawn->outcome;
}
