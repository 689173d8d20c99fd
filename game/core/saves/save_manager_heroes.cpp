#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/values/random.h"
#include "engine/values/text.h"
#include "game/core/crash_trail.h"
#include "game/core/saves/cloud_save.h"
#include "game/core/saves/save_manager.h"
#include "game/core/saves/save_rescue.h"
#include "game/core/saves/save_swap.h"
#include "game/core/saves/save_writer.h"
#include "game/core/saves/saved_file.h"
#include "game/core/skill_slots.h"
#include "game/defs/class_defs.h"
#include "game/defs/region_defs.h"
#include "game/defs/skill_defs.h"
#include "game/items/items.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <thread>

// The part of `SaveManager` that creates, selects, lists, recovers and deletes heroes, and knows how far the current
// hero has come in the story.

namespace {

constexpr const char* ENDINGS[] = {"", ".bak", ".tmp"};

std::string path_of(const std::string& id) { return "char_" + id + ".json"; }
bool has_file(const std::string& id) {
    return std::any_of(std::begin(ENDINGS), std::end(ENDINGS),
                       [&](const char* ending) { return files::exists(path_of(id) + ending); });
}
std::string stamp() { return text::number(std::floor(Clock::unix_time())); }

// Returns an id that no hero on this device has: a time in seconds and three random digits.
std::string new_id() {
    for (double second = std::floor(Clock::unix_time());; second++)
        for (int draw = 0; draw < 50; draw++) {
            std::string id = text::format("%d%03d", {second, Random::shared().whole(0, 999)});
            if (!has_file(id))
                return id;
        }
}

std::string name_or_id(const Dict& hero, const std::string& id) {
    return hero.text("name"_id).empty() ? id : hero.text("name"_id);
}

}  // namespace

Dict SaveManager::make_character(const std::string& char_name, Id cls, bool temp) {
    if (!ClassDefs::has(cls))
        cls = ClassDefs::DEFAULT;
    Dict story = {{"waypoints", List{"town"}}, {"quests", Dict()}, {"boss_kills", List()}, {"cleared", List()}};
    Dict hero = {
        {"id", new_id()},
        {"name", char_name},
        {"class", cls},
        {"save_version", SAVE_VERSION},
        {"created", Clock::unix_time()},
        {"play_time", 0},  // s
        {"level", 1},
        {"exp", 0},
        {"skill_points", 1},
        {"skills", Dict()},  // id -> points
        {"skill_slots", SkillSlots::default_slots(cls)},
        {"skill_auto", List{SkillDefs::basic_id(cls)}},
        {"gold", 0},
        {"potions", 3},
        {"intro_done", false},
        {"tier", 0},
        {"tier_open", 0},
        {"tier_clears", List()},
        {"bonus_maps", List()},
        {"act", 1},
        {"boss_power", Dict()},
        {"power_free", 0},
        {"power_recent", List()},
        {"abyss_fail", -1},
        {"abyss_chances", 0},
        {"abyss_restart", true},
        {"progress", Dict{{"0", story}}},
        {"stats", Dict{{"kills", 0}, {"deaths", 0}}},
        {"inventory", Items::starter_inventory(cls)},
    };
    if (temp)
        hero["temp"_id] = true;
    return hero;
}

Dict SaveManager::new_character(const std::string& char_name, Id cls) {
    Dict hero = make_character(char_name, cls);
    _index(id_of(hero), true);
    // The profile is written, too. It contains the hero's id, so he is found even if the system doesn't list his file.
    _write_json(path_of(id_of(hero)), hero, true);
    _hero_names.reset();
    return hero;
}

void SaveManager::select(const Dict& hero) {
    flush();
    current = hero;
    profile["last_char"_id] = id_of(hero);
    _index(id_of(hero), true);  // if the profile was damaged, it may not list him
    _profile_requested = true;
    write_requested();
}

bool SaveManager::deselect() {
    save_current();
    bool saved = flush();
    if (saved)
        current = Dict();
    else
        reload();  // the shared chest in memory doesn't fit to the hero's last save
    return saved;
}

bool SaveManager::name_taken(const std::string& char_name) {
    if (!_hero_names) {
        std::vector<std::string> names;
        for (const Value& hero : list_characters())
            names.push_back(hero.dict().text("name"_id));
        _hero_names = names;
    }
    return std::find(_hero_names->begin(), _hero_names->end(), char_name) != _hero_names->end();
}

void SaveManager::_index(const std::string& id, bool on) {
    if (on && !valid_id(id))
        return;
    List ids = profile.open_list("char_ids"_id);
    if (!on)
        while (ids.remove(id)) {}
    else if (!ids.has(id))
        ids.add(id);
}

List SaveManager::list_characters() {
    corrupted.clear();
    std::vector<std::string> ids = known_ids();
    std::erase_if(ids, [](const std::string& id) { return !valid_id(id); });
    // Decrypting and parsing takes long, so several threads read the files.
    std::vector<SavedFile> saved(ids.size());
    std::vector<int> latest;
    for (const std::string& id : ids)
        latest.push_back(_latest_save(id));
    std::atomic<size_t> next = 0;
    auto read = [&] {
        for (size_t i = next++; i < ids.size(); i = next++)
            saved[i] = SavedFile::read(path_of(ids[i]), latest[i]);
    };
    std::vector<std::thread> helpers;
    while (helpers.size() < 3 && helpers.size() + 1 < ids.size())
        helpers.emplace_back(read);
    read();
    for (std::thread& helper : helpers)
        helper.join();
    std::vector<Dict> heroes;
    for (size_t i = 0; i < ids.size(); i++) {
        const std::string& id = ids[i];
        Dict hero = _restore_hero(id, saved[i]);
        if (!hero.empty())
            heroes.push_back(hero);
        else if (saved[i].unreadable || !saved[i].record.empty())
            corrupted.push_back(path_of(id));
    }
    if (!corrupted.empty())
        CrashTrail::note(text::format("存档：%d 个读不出来 %s", {corrupted.size(), text::join(corrupted, ", ")}));
    std::stable_sort(heroes.begin(), heroes.end(),
                     [](const Dict& a, const Dict& b) { return a.num("created"_id) < b.num("created"_id); });
    List list;
    for (const Dict& hero : heroes)
        list.add(hero);
    return list;
}

List SaveManager::heroes_now() {
    List heroes = list_characters();
    if (!_saves_current())
        return heroes;
    for (Value& hero : heroes)
        if (id_of(hero.dict()) == id_of(current)) {
            hero = current;
            return heroes;
        }
    heroes.add(current);
    return heroes;
}

Dict SaveManager::load_character(const std::string& id) {
    if (!valid_id(id))
        return {};
    flush();
    return _restore_hero(id, SavedFile::read(path_of(id), _latest_save(id)));
}

// Returns the number of the hero's latest save, as the profile knows it. While a hero is played, the number is unknown,
// because the profile in memory may already count a save that the disk has refused.
int SaveManager::_latest_save(const std::string& id) const {
    return playing() || chest_unreadable ? SavedFile::UNKNOWN : profile.dict("save_n"_id).whole(id);
}

// Returns the record of a hero whose files were read, after repairing it if necessary. Usually also writes his main
// file again if it was missing, damaged or out of date.
Dict SaveManager::_restore_hero(const std::string& id, const SavedFile& saved) {
    if (saved.record.empty() && !saved.unreadable)  // there is no finished save
        return {};
    std::string path = path_of(id);
    // If a damaged main file still contains its complete text, that may be newer than the .tmp file.
    bool damaged = saved.record.empty() || (saved.ending == ".tmp" && !saved.interrupted && files::exists(path));
    if (!damaged && !_valid(_upgrade(saved.record))) {
        CrashTrail::note(text::format("存档：char_%s 读得出来，整理（升级）时出错", {id}));
        damaged = true;
    }
    Dict hero = damaged ? _rescue_broken(id) : saved.record;
    if (hero.empty())
        return {};
    hero["id"_id] = id;  // the file may be a copy of another hero's, who would be overwritten otherwise
    // While a swap of saves is unfinished, nothing may be written: the file would later replace another one.
    if (damaged || saved.ending.empty() || SaveSwap::stuck())
        return hero;
    if (saved.interrupted) {
        _writer->finish(path);
        CrashTrail::note(text::format("存档：char_%s 上次没存完，接着存好", {id}));
        return hero;
    }
    if (_match_hero_to_chest(hero)) {
        if (files::exists(path))  // otherwise the damaged file would replace the good .bak file
            move_file(path, "broken/" + stamp() + "_" + path);
        _write_json(path, hero);
    } else if (!files::exists(path) && copy_file(path + saved.ending, path))
        CrashTrail::note(text::format("存档：char_%s.json 没了，用 %s 找回", {id, saved.ending.substr(1)}));
    recovered.emit(name_or_id(hero, id));
    return hero;
}

// Tries to recover a hero whose files are damaged. The text in one of them may still be complete.
Dict SaveManager::_rescue_broken(const std::string& id) {
    Dict best;
    std::string from;
    for (const char* ending : {".tmp", "", ".bak"}) {
        Dict hero = _upgrade(SaveRescue::diagnose(path_of(id) + ending).data);
        if (_valid(hero) && (best.empty() || hero.num("play_time"_id) > best.num("play_time"_id))) {
            best = hero;
            from = path_of(id) + ending;
        }
    }
    if (best.empty())
        return {};
    best["older"_id] =
        std::max(_latest_save(id), best.whole("save_n"_id) + 1);  // marks it as damaged for `CloudBundle`
    best["id"_id] = id;
    _match_hero_to_chest(best);
    bool safe = true;
    std::string folder = "broken/" + stamp() + "_";
    for (const char* ending : ENDINGS)
        if (files::exists(path_of(id) + ending))
            safe = copy_file(path_of(id) + ending, folder + path_of(id) + ending) && safe;
    // If the damaged files couldn't be copied, they stay until the hero is saved the next time.
    if (safe)
        _write_json(path_of(id), best);
    CrashTrail::note(text::format("存档急救：char_%s 从 %s 救回来了", {id, from}));
    recovered.emit(name_or_id(best, id));
    return best;
}

void SaveManager::delete_character(const std::string& id) {
    if (!valid_id(id))
        return;
    load_character(id);  // repairs his files if necessary
    if (!CloudSave::protect_cloud_copy())
        return;
    std::string to = "deleted/" + stamp() + "_";
    // The main file is moved last. If that is interrupted, the hero still exists with his latest save.
    for (const char* ending : {".bak", ".tmp", ""}) {
        std::string file = path_of(id) + ending;
        if (files::exists(file) && !move_file(file, to + file) && !(copy_file(file, to + file) && files::remove(file)))
            return;
    }
    _index(id, false);
    profile.open_dict("save_n"_id).erase(id);
    if (profile.text("last_char"_id) == id)
        profile["last_char"_id] = "";
    _write_profile();
    _hero_names.reset();
}

void SaveManager::reset_tips() {
    profile["seen_tips"] = List();
    profile["seen_monsters"] = List();
}

Dict SaveManager::progress() { return playing() ? current.open_dict("progress"_id).open_dict("0"_id) : Dict(); }

bool SaveManager::waypoint_active(Id region) { return progress().list("waypoints"_id).has(region); }

bool SaveManager::activate_waypoint(Id region) {
    if (!playing() || waypoint_active(region))
        return false;
    progress().open_list("waypoints"_id).add(region);
    save_current();
    return true;
}

bool SaveManager::map_cleared(Id region) { return progress().list("cleared"_id).has(region); }

void SaveManager::mark_cleared(Id region) {
    if (!playing() || map_cleared(region))
        return;
    progress().open_list("cleared"_id).add(region);
    save_current();
}

// In the story, the water in the manor rises behind the hero and closes the floors below him.
bool SaveManager::floor_flooded(Id region) {
    int floor = RegionDefs::get_def(region).whole("floor"_id);
    return floor > 0 && tier() == 0 && progress().whole("manor_floor"_id, 1) > floor;
}
