#include "game/core/saves/cloud_bundle.h"

#include "engine/files/crypto.h"
#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/values/json.h"
#include "game/core/saves/save_crypt.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"

#include <algorithm>
#include <cmath>
#include <set>

namespace {

void sort_by_play(CharInfos& chars) {
    std::stable_sort(chars.begin(), chars.end(), [](const CharInfo& a, const CharInfo& b) { return a.play > b.play; });
}

CloudBundle::File read_file(const std::string& path, const std::string& name) {
    auto read = [&](const char* ending) {
        std::string bytes = files::read_or(path + ending);
        return CloudBundle::File{name, bytes, CloudBundle::record_of(name, bytes)};
    };
    CloudBundle::File file = read("");
    if (!file.record.empty())
        return file;
    CloudBundle::File newer = read(".tmp"), older = read(".bak");
    return newer.record.empty() || newer.record.num("play_time"_id) < older.record.num("play_time"_id) ? older : newer;
}

}  // namespace

CharInfo CharInfo::of(const Dict& hero) {
    return {SaveManager::id_of(hero), hero.text("name"_id), ClassDefs::id_of(hero), hero.whole("level"_id, 1), hero.whole("act"_id, 1),
            hero.num("play_time"_id)};
}

bool CloudBundle::is_save(const std::string& name) {
    constexpr size_t FRONT = 5, END = 5, LONGEST = 40;      // "char_", ".json"
    return name == "profile.json" ||
           (name.starts_with("char_") && name.ends_with(".json") && name.size() < LONGEST && SaveManager::valid_id(name.substr(FRONT, name.size() - FRONT - END)));
}

bool CloudBundle::is_save_or_spare(const std::string& name) {
    bool spare = name.ends_with(".bak") || name.ends_with(".tmp");
    return is_save(spare ? name.substr(0, name.size() - 4) : name);
}

Dict CloudBundle::record_of(const std::string& name, const std::string& bytes) {
    Dict record = json::parse(SaveCrypt::unpack(bytes)).value.dict();
    bool well = name.starts_with("char_") ? SaveManager::_valid(record) : SaveManager::is_profile(record);
    return well ? record : Dict();
}

CloudBundle CloudBundle::make(const std::vector<std::string>& ids, const std::string& folder) {
    CloudBundle bundle;
    bundle.time = std::floor(Clock::unix_time());
    std::set<std::string> names = {"profile.json"};
    for (const std::string& id : ids)
        names.insert("char_" + id + ".json");
    for (const std::string& name : SaveManager::_ls(folder))
        names.insert(name.substr(0, name.find(".json") + 5));
    for (const std::string& name : names) {
        if (!is_save(name))
            continue;
        std::string path = folder.empty() ? name : folder + "/" + name;
        File file = read_file(path, name);
        if (!file.record.empty())
            bundle.files.push_back(std::move(file));
        else if (is_hero(name) && (files::exists(path) || files::exists(path + ".bak")))
            bundle.unread.push_back(name);
    }
    return bundle;
}

std::string CloudBundle::write() const {
    Dict packed;
    for (const File& file : files)
        packed.set(file.name, crypto::base64(file.bytes));
    return json::write(Dict{{"v", VERSION}, {"time", time}, {"files", packed}});
}

CloudBundle CloudBundle::read(const std::string& text) {
    CloudBundle bundle;
    if (int64_t(text.size()) > files::MOST)
        return bundle;
    Dict all = json::parse(text).value.dict(), packed = all.dict("files"_id);
    bundle.time = all.num("time"_id);
    bundle.version = all.whole("v"_id);
    if (bundle.version != VERSION || packed.size() > MOST_FILES)
        return bundle;
    for (const Dict::Entry& entry : packed) {
        File file{entry.key.text(), {}, {}};
        if (is_save(file.name) && entry.value.is_text() && crypto::from_base64(entry.value.text(), file.bytes))
            file.record = record_of(file.name, file.bytes);
        if (file.record.empty()) {
            bundle.files.clear();
            return bundle;
        }
        bundle.files.push_back(std::move(file));
    }
    return bundle;
}

bool CloudBundle::is_later() const {
    return version > VERSION || std::any_of(files.begin(), files.end(), [](const File& file) {
        return file.record.whole("save_version"_id) > SaveManager::SAVE_VERSION;
    });
}

int CloudBundle::heroes() const {
    return int(std::count_if(files.begin(), files.end(), [](const File& file) { return is_hero(file.name); }));
}

CharInfos CloudBundle::chars() const {
    CharInfos chars;
    for (const File& file : files)
        if (is_hero(file.name))
            chars.push_back(CharInfo::of(file.record));
    sort_by_play(chars);
    return chars;
}
