#include "game/core/saves/cloud_bundle.h"

#include "engine/files/crypto.h"
#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/core/saves/saved_file.h"
#include "game/defs/class_defs.h"

#include <algorithm>
#include <cmath>
#include <set>

namespace {

void sort_by_play(CharInfos& chars) {
    std::stable_sort(chars.begin(), chars.end(), [](const CharInfo& a, const CharInfo& b) { return a.play > b.play; });
}

}  // namespace

CharInfo CharInfo::of(const Dict& hero) {
    return {SaveManager::id_of(hero),  hero.text("name"_id),    ClassDefs::id_of(hero),
            hero.whole("level"_id, 1), hero.whole("act"_id, 1), hero.num("play_time"_id)};
}

bool CloudBundle::is_save(const std::string& name) {
    constexpr size_t FRONT = 5, END = 5;  // lengths of "char_" and ".json"
    constexpr size_t LONGEST = 40;
    return name == "profile.json" || (name.starts_with("char_") && name.ends_with(".json") && name.size() < LONGEST &&
                                      SaveManager::valid_id(name.substr(FRONT, name.size() - FRONT - END)));
}

bool CloudBundle::is_save_or_backup(const std::string& name) {
    bool spare = name.ends_with(".bak") || name.ends_with(".tmp");
    return is_save(spare ? name.substr(0, name.size() - 4) : name);
}

CloudBundle CloudBundle::make(const std::string& folder) {
    CloudBundle bundle;
    bundle.time = std::floor(Clock::unix_time());
    auto path_of = [&](const std::string& name) { return folder.empty() ? name : folder + "/" + name; };
    SavedFile profile = SavedFile::read(path_of("profile.json"));
    auto latest = [&](const std::string& hero) {
        return profile.unreadable ? SavedFile::UNKNOWN
                                  : profile.record.dict("save_n"_id).whole(hero.substr(5, hero.size() - 10));
    };
    std::set<std::string> names = {"profile.json"};
    for (const Value& id : profile.record.list("char_ids"_id))
        names.insert("char_" + id.text() + ".json");
    for (const std::string& name : SaveManager::_ls(folder))
        names.insert(name.substr(0, name.find(".json") + 5));
    for (const std::string& name : names) {
        if (!is_save(name))
            continue;
        SavedFile file = is_hero(name) ? SavedFile::read(path_of(name), latest(name)) : profile;
        double older = file.record.num("older"_id);
        bundle.unreadable += file.unreadable;
        if (file.unreadable || older > 0)
            bundle.damaged.push_back(name + " " + text::number(older));
        if (!file.record.empty())
            bundle.files.push_back({name, file.bytes, file.record});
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
    if (int64_t(text.size()) > files::MAX_BYTES)
        return bundle;
    Dict all = json::parse(text).value.dict(), packed = all.dict("files"_id);
    bundle.time = all.num("time"_id);
    bundle.version = all.whole("v"_id);
    if (bundle.version != VERSION || packed.size() > MAX_BUNDLE_FILES)
        return bundle;
    for (const Dict::Entry& entry : packed) {
        File file{entry.key.text(), {}, {}};
        if (is_save(file.name) && entry.value.is_text() && crypto::from_base64(entry.value.text(), file.bytes))
            file.record = SavedFile::record_of(file.name, file.bytes);
        if (file.record.empty()) {
            bundle.files.clear();
            return bundle;
        }
        bundle.files.push_back(std::move(file));
    }
    return bundle;
}

bool CloudBundle::is_from_later_version() const {
    return version > VERSION || std::any_of(files.begin(), files.end(), [](const File& file) {
               return file.record.whole("save_version"_id) > SaveManager::SAVE_VERSION;
           });
}

bool CloudBundle::has_same_files(const CloudBundle& other) const {
    return std::is_permutation(files.begin(), files.end(), other.files.begin(), other.files.end(),
                               [](const File& a, const File& b) { return a.name == b.name && a.bytes == b.bytes; });
}

int CloudBundle::hero_count() const {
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

Dict CloudBundle::chest() const {
    auto profile = std::find_if(files.begin(), files.end(), [](const File& file) { return !is_hero(file.name); });
    return profile == files.end() ? Dict() : profile->record.dict("stash"_id);
}
