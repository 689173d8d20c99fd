#include "game/core/saves/save_manager.h"

#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/core/crash_trail.h"
#include "game/core/saves/cloud_save.h"
#include "game/core/saves/save_rescue.h"
#include "game/core/saves/save_swap.h"
#include "game/core/saves/save_writer.h"
#include "game/core/saves/saved_file.h"
#include "game/items/items.h"

#include <algorithm>
#include <cmath>

// The part of `SaveManager` that decides when records are written, and that runs when the game starts and ends. The
// other parts are in the files save_manager_*.cpp.

const std::vector<Id> SaveManager::REQUIRED = {"id", "class", "level", "save_version"};
bool SaveManager::sim_sandbox = false;
bool SaveManager::sim_abs_broken = false;

namespace {
const std::string PROFILE = "profile.json";
const std::vector<Id> PROFILE_FIELDS = {"save_version", "stash"};  // keys that every profile has
// This file contains the number of starts, the date and time of the latest start, and the same in unix seconds.
const std::string LAUNCHES = "launches.txt";
constexpr double DAY = 86'400;

std::vector<std::string> read_launches() {
    std::vector<std::string> words = text::split(files::read_or(LAUNCHES), "|");
    words.resize(3);
    return words;
}

std::string hero_path(const std::string& id) { return "char_" + id + ".json"; }

std::string keys_of(const Dict& record) {
    std::vector<std::string> keys;
    for (const Dict::Entry& entry : record)
        keys.push_back(entry.key.text());
    return text::join(keys, ", ");
}
}  // namespace

SaveManager& SaveManager::get() {
    static Ref<SaveManager> one;
    if (!one) {
        one = new SaveManager;
        one->reload();
    }
    return *one;
}

SaveManager::SaveManager() : _writer(std::make_unique<SaveWriter>()) {
    name = "SaveManager";
    priority = 1000;  // _frame() runs after that of other nodes and writes the saves that they have requested
    set_mode(ALWAYS);
}

SaveManager::~SaveManager() = default;

void SaveManager::reset() {
    SaveManager& one = get();
    one._writer->drop_unfinished();
    one._writer->take_outcomes();
    one.profile = Dict();
    one.current = Dict();
    one.recovered.disconnect_all();
    one.save_failed.disconnect_all();
    one.corrupted.clear();
    one.chest_unreadable = one.chest_from_backup = false;
    one._dirty = one._hero_requested = one._profile_requested = one._profile_damaged = one._said_saved = false;
    one._failed_files.clear();
    one._since_save = 0;
    one._hero_names.reset();
    sim_sandbox = sim_abs_broken = false;
}

void SaveManager::_enter() {
    CrashTrail::start();
    SaveSwap::finish();
    _purge_deleted(text::to_number(read_launches()[2]));
    reload();
    _drop_bad_ids();
    _count_launch();
    tree().notice.connect(this, [this](Notice what) {
        if (what == Notice::APP_PAUSED || what == Notice::FOCUS_LOST || what == Notice::CLOSE_ASKED) {
            save_current();
            flush();
            CrashTrail::running(false);
        } else if (what == Notice::APP_RESUMED || what == Notice::FOCUS_GAINED) {
            CrashTrail::running(true);
        }
    });
}

void SaveManager::_exit() {
    flush();
    tree().notice.disconnect(this);
    CrashTrail::stop();
}

void SaveManager::_frame(double delta) {
    CrashTrail::tick(delta);
    if (playing()) {
        if (!current.flag("temp"_id) && !valid_id(id_of(current)))
            _drop_stray("定时检查");
        else
            current["play_time"_id] = current.num("play_time"_id) + delta;
    }
    _since_save += delta;
    if (_dirty && _since_save >= AUTOSAVE)
        playing() ? save_current() : save_profile();
    write_requested();
    _handle_outcomes();
}

bool SaveManager::is_profile(const Dict& record) {
    return std::all_of(PROFILE_FIELDS.begin(), PROFILE_FIELDS.end(), [&](Id key) { return record.has(key); });
}

std::string SaveManager::why_save_failed() {
    return files::can_write() ? "存储空间可能满了" : "存档文件夹现在是只读的";
}

bool SaveManager::_saves_current() const { return playing() && !on_trial && !current.flag("temp"_id); }

void SaveManager::save_current() {
    if (!_saves_current())
        return;
    if (!valid_id(id_of(current)))
        return _drop_stray("存档");
    _hero_requested = true;
}

void SaveManager::save_profile() {
    if (on_trial)
        return;
    if (_saves_current())
        save_current();
    else
        _profile_requested = true;
}

bool SaveManager::flush() {
    write_requested();
    _writer->wait();
    _handle_outcomes();
    return std::exchange(_failed_files, {}).empty();
}

void SaveManager::run_after_saves(std::function<void()> work) {
    write_requested();
    _writer->run(std::move(work));
}

void SaveManager::write_requested() {
    if (!_hero_requested && !_profile_requested)
        return;
    std::vector<SaveWriter::File> files;
    // If a swap of saves is unfinished, the files in the user folder may belong to other heroes.
    if (SaveSwap::stuck()) {
        _failed_files.insert(PROFILE);
        return;
    }
    if (_hero_requested || !_saves_current())
        _dirty = false;
    if (_hero_requested && _saves_current()) {
        std::string id = id_of(current);
        Items::write_back();
        _index(id, true);
        // Saves are numbered. The profile contains the number of the hero's save that belongs to it.
        Dict numbers = profile.open_dict("save_n"_id);
        numbers[id] = current["save_n"_id] = std::max(numbers.whole(id), current.whole("save_n"_id)) + 1;
        files.push_back({hero_path(id), json::write(current)});
    }
    if (_back_up_damaged_profile())
        files.insert(files.begin(), {PROFILE, json::write(profile)});
    _hero_requested = _profile_requested = false;
    _since_save = 0;
    if (!files.empty())
        _writer->add(std::move(files));
    CloudSave::touch();
}

// Handles the outcomes of writing saves. After a failure, requests another autosave.
void SaveManager::_handle_outcomes() {
    bool failed = false;
    for (const SaveWriter::Outcome& outcome : _writer->take_outcomes()) {
        for (const std::string& note : outcome.notes)
            CrashTrail::note(note);
        bool is_hero = outcome.path.starts_with("char_");
        std::string what;
        _failed_files.erase(outcome.path);
        if (!outcome.written) {
            _failed_files.insert(outcome.path);
            _dirty = failed = true;
            if (is_hero && !files::exists(outcome.path))
                what = "存完却找不到！";
        } else if (is_hero && !_said_saved) {
            _said_saved = true;
            what = text::format("存好了（%d 字节）", {double(files::size(outcome.path))});
        }
        if (!what.empty()) {
            std::string line = text::format("存档：%s %s", {outcome.path, what});
            Log::info("[存档] " + line);
            CrashTrail::note(line);
        }
    }
    if (failed)
        save_failed.emit();
}

bool SaveManager::_write_json(const std::string& path, const Dict& record, bool with_profile) {
    if (SaveSwap::stuck())
        return false;
    flush();
    std::vector<SaveWriter::File> files = {{path, json::write(record)}};
    if (with_profile && _back_up_damaged_profile())
        files.insert(files.begin(), {PROFILE, json::write(profile)});
    _writer->add(std::move(files));
    return flush();
}

void SaveManager::_write_profile() {
    _profile_requested = true;
    flush();
}

// If the profile can't be read, puts its files into the folder broken/ before a new profile replaces them. Returns
// false if that fails.
bool SaveManager::_back_up_damaged_profile() {
    if (!_profile_damaged)
        return true;
    std::string stamp = text::number(std::floor(Clock::unix_time()));
    bool safe = true;
    for (const char* ending : {"", ".bak", ".tmp"})
        if (std::string file = PROFILE + ending, to = "broken/" + stamp + "_" + file; files::exists(file))
            safe = (files::size(file) > files::MAX_BYTES ? move_file(file, to) : copy_file(file, to)) && safe;
    if (!safe) {
        _failed_files.insert(PROFILE);
        _dirty = true;
    }
    _profile_damaged = !safe;
    return safe;
}

void SaveManager::_drop_stray(const std::string& where) {
    CrashTrail::note(text::format("存档：%s时当前角色没有 id，不存、清掉（里面只有 %s）", {where, keys_of(current)}));
    current = Dict();
    _dirty = false;
}

void SaveManager::reload() {
    _writer->drop_unfinished();
    _handle_outcomes();
    _failed_files.clear();
    _hero_requested = _profile_requested = _dirty = chest_unreadable = chest_from_backup = false;
    current = Dict();
    _hero_names.reset();
    Items::reset();

    SavedFile saved = SavedFile::read(PROFILE);
    _profile_damaged = saved.unreadable;
    profile = saved.record;
    if (!profile.empty()) {
        chest_from_backup = saved.ending == ".bak";
        if (chest_from_backup) {
            profile["older"_id] = Clock::unix_time();  // marks it as damaged for `CloudBundle`
            _match_chest_to_heroes();
            _profile_requested = true;
        }
        if (!saved.ending.empty())
            CrashTrail::note(text::format("存档：profile.json 读不出来，用 profile.json%s", {saved.ending}));
        return;
    }
    for (const char* ending : {"", ".tmp", ".bak"}) {
        Dict found = profile.empty() ? SaveRescue::diagnose(PROFILE + ending, {"stash"_id}).data : Dict();
        if (!found.has("stash"_id))  // diagnose() doesn't check the keys of an unencrypted file
            continue;
        profile = found;
        chest_from_backup = std::string(ending) == ".bak";
        if (!profile.has("save_version"_id))
            profile["save_version"_id] = SAVE_VERSION;
    }
    chest_unreadable = _profile_damaged && profile.empty();
    bool rescued = !profile.empty();
    if (profile.empty())
        profile = Dict{{"save_version", SAVE_VERSION},
                       {"stash", Dict{{"pages", 1}, {"items", List()}}},
                       {"codex", Dict()},
                       {"last_char", ""}};
    if (_profile_damaged)
        profile["older"_id] = Clock::unix_time();
    _match_chest_to_heroes();
    // `CloudBundle` can't recover a damaged file, so the recovered profile is written.
    _profile_requested = rescued;
}

// Removes the files of heroes who were deleted more than a week ago. The clock may be wrong today, so a file stays if
// it wasn't that old at the previous start.
void SaveManager::_purge_deleted(double last_start) {
    double oldest = std::min(Clock::unix_time(), last_start) - DELETED_KEEP_DAYS * DAY;
    for (const std::string& file : _ls("deleted"))
        if (text::to_number(file.substr(0, file.find('_'))) < oldest)
            files::remove("deleted/" + file);
}

void SaveManager::_drop_bad_ids() {
    List ids = profile.open_list("char_ids"_id), good;
    std::vector<std::string> bad;
    for (const Value& id : ids) {
        if (valid_id(id.text()))
            good.add(id);
        else
            bad.push_back(id.is_text() ? id.text() : json::write(id));
    }

    auto set_aside = [](const std::string& file) {
        std::string to = "broken/" + text::number(std::floor(Clock::unix_time())) + "_" + file;
        if (!move_file(file, to) && copy_file(file, to))
            files::remove(file);
    };
    for (const std::string& file : _ls("")) {
        size_t end = file.find(".json");
        if (!file.starts_with("char_") || end == file.npos || valid_id(file.substr(5, end - 5)))
            continue;
        set_aside(file);
        CrashTrail::note(text::format("存档：%s 没有角色编号，挪进 broken/", {file}));
    }
    // These names come from heroes without an id. The system may not list all files, so they are tried one by one.
    for (const char* id : {"<null>", "null", ""})
        for (const char* ending : {"", ".bak", ".tmp"})
            if (files::exists(hero_path(id) + ending))
                set_aside(hero_path(id) + ending);

    if (bad.empty())
        return;
    profile["char_ids"_id] = good;
    if (!profile.text("last_char"_id).empty() && !valid_id(profile.text("last_char"_id)))
        profile.erase("last_char"_id);
    _write_profile();
    CrashTrail::note(text::format("存档：档案里去掉没有编号的角色 [%s]", {text::join(bad, ", ")}));
}

void SaveManager::_count_launch() {
    std::vector<std::string> last = read_launches();
    launch_n = Value(text::to_number(last[0]) + 1).whole();
    launch_prev = last[1];
    files::replace(LAUNCHES, text::format("%d|%s|%s", {launch_n, Clock::date_time(),
                                                       text::number(std::floor(Clock::unix_time()))}));

    int heroes = 0;
    for (const std::string& file : _ls(""))
        heroes += file.starts_with("char_") && file.ends_with(".json");
    std::string line =
        text::format("存档自检：%s · 第 %d 次启动 · 目录里列出角色存档 %d 个 · 档案里记着 %d 个 · 档案%s",
                     {files::user_folder(), launch_n, heroes, profile.list("char_ids"_id).size(),
                      files::exists(PROFILE) ? "在" : "不在"});
    Log::info("[存档] " + line);
    CrashTrail::note(line);
}
