#include "engine/app/script.h"
#include "engine/files/files.h"

// "disk full" lets every write fail, until "disk free". What was there stays.
static const bool disk = Commands::add("disk", [](const Words& words) -> std::string {
    if (words.size() != 1 || (words[0] != "full" && words[0] != "free"))
        return "disk full|free";
    files::Fault refuse = [](const char* step, const std::string&) { return std::string_view(step) == "remove"; };
    files::set_fault(words[0] == "full" ? refuse : nullptr);
    return "";
});
