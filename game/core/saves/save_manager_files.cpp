#include "engine/files/files.h"
#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/core/saves/save_crypt.h"
#include "game/core/saves/save_manager.h"

#include <algorithm>

// The part of `SaveManager` that lists, moves and reads files.

bool SaveManager::valid_id(const std::string& id) {
    size_t from = id.starts_with('+') || id.starts_with('-') ? 1 : 0;
    return id.size() > from && id.find_first_not_of("0123456789", from) == id.npos;
}

std::string SaveManager::id_of(const Dict& hero) {
    const Value& id = hero.get("id"_id);
    return id.is_number() ? text::number(id.num()) : id.text();
}

std::vector<std::string> SaveManager::_ls(const std::string& folder) {
    return sim_sandbox ? std::vector<std::string>() : files::list(folder);
}

bool SaveManager::_rename(const std::string& from, const std::string& to) { return sim_sandbox || move_file(from, to); }

// Some systems refuse relative or absolute paths, so both are tried.
bool SaveManager::move_file(const std::string& from, const std::string& to) {
    if (!to.empty() && to.find('/') != to.npos)
        files::make_folder(to.substr(0, to.rfind('/')));
    return files::rename(from, to) || (!sim_abs_broken && files::rename(files::absolute(from), files::absolute(to)));
}

bool SaveManager::copy_file(const std::string& from, const std::string& to) {
    return files::copy(from, to) || (!sim_abs_broken && files::copy(files::absolute(from), files::absolute(to)));
}

Dict SaveManager::_read_json(const std::string& path) { return json::parse(SaveCrypt::read_text(path)).value.dict(); }

bool SaveManager::_valid(const Dict& record) {
    return std::all_of(REQUIRED.begin(), REQUIRED.end(), [&](Id key) { return record.has(key); });
}

// The system may not list all files of a folder, so the files of known heroes are also looked for by name.
std::vector<std::string> SaveManager::save_files() {
    flush();
    std::vector<std::string> found = _ls("");
    auto add = [&](const std::string& file) {
        if (std::find(found.begin(), found.end(), file) == found.end() && files::exists(file))
            found.push_back(file);
    };
    List ids;
    for (const Value& id : profile.list("char_ids"_id))
        ids.add(id);
    ids.add(profile.get("last_char"_id));
    if (_saves_current())
        ids.add(id_of(current));
    for (const Value& id : ids)
        if (valid_id(id.text()))
            for (const char* ending : {"", ".bak", ".tmp"})
                add("char_" + id.text() + ".json" + ending);
    add("profile.json");
    add("profile.json.bak");
    return found;
}

std::vector<std::string> SaveManager::known_ids() {
    std::vector<std::string> ids;
    for (const std::string& file : save_files())
        for (std::string_view ending : {".json", ".json.bak", ".json.tmp"})
            if (file.starts_with("char_") && file.ends_with(ending)) {
                std::string id = file.substr(5, file.size() - 5 - ending.size());
                if (std::find(ids.begin(), ids.end(), id) == ids.end())
                    ids.push_back(id);
                break;
            }
    return ids;
}
