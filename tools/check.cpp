// Reads the tables as the game does and tells what is wrong with them, with file and line. The build runs
// it whenever one has changed, so that a slip of the pen is found before anybody plays.

#include "engine/files/files.h"
#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/world/map/block_template.h"

#include <cstdio>

namespace {

std::vector<std::string> faults;

void add(const std::vector<std::string>& more) { faults.insert(faults.end(), more.begin(), more.end()); }

void read_json(const std::string& folder) {
    for (const std::string& file : files::list(folder))
        if (text::ends(file, ".json")) {
            json::Parsed parsed = json::parse(files::read_or(folder + "/" + file));
            if (!parsed.ok())
                faults.push_back(folder + "/" + file + ": " + parsed.error);
            else if (!parsed.twice.empty())          // a row that was copied and kept its id hides the first one
                faults.push_back(folder + "/" + file + ": \"" + parsed.twice + "\" stands twice in the same place");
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
    return faults.empty() ? 0 : 1;
}
