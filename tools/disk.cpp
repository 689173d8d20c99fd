#include "engine/app/script.h"
#include "engine/files/files.h"
#include "game/core/saves/save_manager.h"

// "disk full" lets every write fail, until "disk free". What was there stays.
static const bool disk = Commands::add("disk", [](const Words& words) -> std::string {
    if (words.size() != 1 || (words[0] != "full" && words[0] != "free"))
        return "disk full|free";
    files::Fault refuse = [](const char* step, const std::string&) { return std::string_view(step) == "remove"; };
    files::set_fault(words[0] == "full" ? refuse : nullptr);
    return "";
});

// expect on_disk: lets saves that are under way end. In a script minutes pass before a disk has turned.
static const bool on_disk = Conditions::add("on_disk", [](const Words&) { return SaveManager::get().flush(); });
