// Reads the tables as the game does and prints their faults with file and line. If all tables can
// be read, it runs their tests (tests/tables), which find names that don't exist. The build runs
// this program whenever a table has changed.

#include "engine/files/files.h"
#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/world/map/block_template.h"

#include <gtest/gtest.h>

#include <cstdio>
#include <map>

namespace {

std::vector<std::string> faults;

void add(const std::vector<std::string>& more) { faults.insert(faults.end(), more.begin(), more.end()); }

// If a name is used twice, the game would only use the later entry.
void expect_once(const std::string& folder, const std::string& file, const json::Parsed& table) {
    if (!table.duplicate_key.empty())
        faults.push_back(folder + "/" + file + ": \"" + table.duplicate_key +
                         "\" occurs twice, and only the later one would count");
    static std::map<std::string, std::string> seen;
    // Several files form one table.
    if (folder == "data/monsters" || folder == "data/regions" || folder == "data/quests/people")
        for (const auto& [id, record] : table.value.dict())
            if (auto [first, is_new] = seen.emplace(folder + "/" + id.text(), file); !is_new)
                faults.push_back(folder + "/" + file + ": \"" + id.text() + "\" is also in " + first->second +
                                 ", and only one of them would count");
}

void read_json(const std::string& folder) {
    for (const std::string& file : files::list(folder))
        if (file.ends_with(".json")) {
            json::Parsed parsed = json::parse(files::read_or(folder + "/" + file));
            if (!parsed.ok())
                faults.push_back(folder + "/" + file + ": " + parsed.error);
            expect_once(folder, file, parsed);
        }
    for (const std::string& inner : files::list_folders(folder))
        read_json(folder + "/" + inner);
}

}  // namespace

int main() {
    read_json("data");
    read_json("assets/tiles");
    if (faults.empty()) {
        add(RegionDefs::faults());
        add(QuestDefs::faults());
    }
    for (const std::string& set : files::list_folders("data/blocks"))
        BlockTemplate::set(set);
    add(BlockTemplate::faults());
    for (const std::string& fault : faults)
        std::fprintf(stderr, "%s\n", fault.c_str());
    if (!faults.empty())
        return 1;
    GTEST_FLAG_SET(brief, true);
    testing::InitGoogleTest();
    return RUN_ALL_TESTS();
}
