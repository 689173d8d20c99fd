#include "engine/app/script.h"
#include "engine/files/files.h"
#include "engine/values/random.h"
#include "game/core/saves/save_manager.h"

#include <atomic>
#include <cstdlib>
#include <filesystem>

// `disk full` makes every write fail, `disk shaky` one step in ten, until `disk free`. Existing files are kept.
static const bool disk = Commands::add("disk", [](const Words& words) -> std::string {
    static std::atomic<uint64_t> steps = 0;
    files::Fault full = [](const char* step, const std::string&) { return std::string_view(step) == "remove"; };
    files::Fault shaky = [](const char*, const std::string&) { return Random(steps++).chance(0.9); };
    if (words.size() != 1 || (words[0] != "full" && words[0] != "shaky" && words[0] != "free"))
        return "usage: disk full|shaky|free";
    files::set_fault(words[0] == "full" ? full : words[0] == "shaky" ? shaky : nullptr);
    return "";
});

// `lose data/cards.json` damages the installation: after the next `kill` that file is missing. With
// `lose data/cards.json 0.5` half of it is left.
static const bool lose = Commands::add("lose", [](const Words& words) -> std::string {
    namespace fs = std::filesystem;
    fs::path whole = fs::canonical(files::packed_folder() + "/assets").parent_path(),
             damaged = files::user_folder() + "/damaged", file = damaged / words[0];
    std::error_code wrong;
    fs::remove_all(damaged, wrong);
    fs::create_directories(damaged);
    fs::create_symlink(whole / "assets", damaged / "assets", wrong);
    fs::copy(fs::canonical(whole / "data"), damaged / "data", fs::copy_options::recursive, wrong);
    if (!fs::is_regular_file(file, wrong))
        return "usage: lose FILE [SHARE THAT IS LEFT], with a file such as data/cards.json";
    words.size() > 1 ? fs::resize_file(file, uintmax_t(double(fs::file_size(file)) * words.number(1)))
                     : void(fs::remove(file));
    setenv("YONGYE_PACKED", damaged.c_str(), true);
    return "";
});

// `expect on_disk` waits for unfinished saves. Script time runs faster than the disk.
static const bool on_disk = Conditions::add("on_disk", [](const Words&) { return SaveManager::get().flush(); });
