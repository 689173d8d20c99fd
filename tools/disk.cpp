#include "engine/app/script.h"
#include "engine/files/files.h"
#include "engine/values/random.h"
#include "game/core/saves/save_manager.h"

#include <atomic>

// "disk full" lets every write fail, "disk shaky" one step in ten, until "disk free". What was there stays.
static const bool disk = Commands::add("disk", [](const Words& words) -> std::string {
    static std::atomic<uint64_t> steps = 0;
    files::Fault full = [](const char* step, const std::string&) { return std::string_view(step) == "remove"; };
    files::Fault shaky = [](const char*, const std::string&) { return Random(steps++).chance(0.9); };
    if (words.size() != 1 || (words[0] != "full" && words[0] != "shaky" && words[0] != "free"))
        return "disk full|shaky|free";
    files::set_fault(words[0] == "full" ? full : words[0] == "shaky" ? shaky : nullptr);
    return "";
});

// expect on_disk: lets saves that are under way end. In a script minutes pass before a disk has turned.
static const bool on_disk = Conditions::add("on_disk", [](const Words&) { return SaveManager::get().flush(); });
