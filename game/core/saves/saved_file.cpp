#include "game/core/saves/saved_file.h"

#include "engine/files/files.h"
#include "engine/values/json.h"
#include "game/core/saves/save_crypt.h"
#include "game/core/saves/save_manager.h"

#include <algorithm>

namespace {

bool is_hero(const std::string& path) { return path.compare(path.rfind('/') + 1, 5, "char_") == 0; }

SavedFile read_file(const std::string& path, const char* ending) {
    std::string bytes = files::read_or(path + ending);
    return {ending, bytes, SavedFile::record_of(path, bytes)};
}

}  // namespace

Dict SavedFile::record_of(const std::string& path, const std::string& bytes) {
    Dict record = json::parse(SaveCrypt::unpack(bytes)).value.dict();
    bool ok = is_hero(path) ? SaveManager::_valid(record) : SaveManager::is_profile(record);
    return ok ? record : Dict();
}

SavedFile SavedFile::read(const std::string& path, int latest) {
    auto save = [](const SavedFile& file) { return file.record.whole("save_n"_id); };
    SavedFile file = read_file(path, "");
    if (!file.record.empty() && save(file) >= latest)
        return file;
    SavedFile newer = read_file(path, ".tmp");
    newer.interrupted = latest > 0 && save(newer) == latest;
    if (newer.interrupted)
        return newer;
    if (file.record.empty()) {
        file = read_file(path, ".bak");
        // If the .tmp file is newer than `latest`, the save was interrupted before the shared chest was written. The
        // file then doesn't count, because the chest wouldn't fit to it.
        bool without_chest = latest != UNKNOWN && save(newer) > latest && save(file) <= latest;
        if (!newer.record.empty() && !without_chest &&
            newer.record.num("play_time"_id) >= file.record.num("play_time"_id))
            return newer;
    }
    file.unreadable = file.record.empty() && (files::exists(path) || files::exists(path + ".bak"));
    if (!file.record.empty())
        file.record["older"_id] = std::max(latest, save(file) + 1);
    return file;
}
