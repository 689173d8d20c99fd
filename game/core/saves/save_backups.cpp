#include "game/core/saves/save_backups.h"

#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/values/text.h"
#include "game/core/saves/cloud_compare.h"
#include "game/core/saves/cloud_notes.h"
#include "game/core/saves/save_manager.h"
#include "game/core/saves/save_swap.h"

#include <algorithm>
#include <cmath>

namespace {

const std::string ROOT = "cloud_backup", INCOMING = "cloud_incoming";
const std::string UNFINISHED = ROOT + "/new";  // folder of a backup that is being written or deleted
// Files in a backup. The last one exists only if `own_upload` was true for back_up().
const std::string NOTE = "/note.txt", OWNER = "/owner.txt", MADE = "/made.txt", OWN_UPLOAD = "/own_upload.txt";

// Returns the backups of the account to which the saves on this device belong, newest first. A backup is identified by
// a time in unix seconds, which is also the name of its folder. Backups without an owner belong to all accounts;
// they are left out if `include_unowned` is false.
std::vector<double> backup_times(bool include_unowned = true) {
    std::vector<double> found;
    std::string owner = CloudNotes().owner();
    for (const std::string& name : files::list_folders(ROOT)) {
        if (name.empty() || name.size() >= 16 || name.find_first_not_of("0123456789") != name.npos)
            continue;
        if (std::string whose = files::read_or(ROOT + "/" + name + OWNER);
            whose == owner || (include_unowned && whose.empty()))
            found.push_back(text::to_number(name));
    }
    std::sort(found.rbegin(), found.rend());
    return found;
}

std::string folder_of(double time) { return ROOT + "/" + text::number(time); }

std::string next_folder() {
    // The new backup must be the newest, even if the clock has been set back.
    std::vector<double> others = backup_times();
    double time = std::max(std::floor(Clock::unix_time()), others.empty() ? 0 : others[0] + 1);
    while (files::exists(folder_of(time)))
        time++;
    return folder_of(time);
}

bool write_notes(const std::string& folder, const std::string& note) {
    return files::write(folder + NOTE, note) && files::write(folder + OWNER, CloudNotes().owner()) &&
           files::write(folder + MADE, text::number(std::floor(Clock::unix_time())));
}

bool write_into(const std::string& folder, const CloudBundle& bundle) {
    return std::all_of(bundle.files.begin(), bundle.files.end(), [&](const CloudBundle::File& file) {
        return files::write(folder + "/" + file.name, file.bytes);
    });
}

bool holds_only(const std::string& folder, const CloudBundle& bundle) {
    std::vector<std::string> names = SaveManager::_ls(folder);
    auto saves = std::count_if(names.begin(), names.end(), CloudBundle::is_save_or_backup);
    return size_t(saves) == bundle.files.size() &&
           std::all_of(bundle.files.begin(), bundle.files.end(), [&](const CloudBundle::File& file) {
               return files::read_or(folder + "/" + file.name) == file.bytes;
           });
}

bool has_anything(const CloudBundle& saves) {
    return saves.hero_count() > 0 || CloudCompare::item_count(saves.chest()) > 0;
}

// Renames the folder before deleting it. If the deletion is interrupted, the rest of the folder isn't taken for a
// backup.
void remove_backup(const std::string& folder) {
    files::remove_folder(UNFINISHED);
    files::remove_folder(files::rename(folder, UNFINISHED) ? UNFINISHED : folder);
}

// Removes the other backups with the same saves as the backup `kept`. A player who replaces the same saves again and
// again would lose his other backups otherwise.
void remove_duplicates(const std::string& kept) {
    CloudBundle saves = CloudBundle::make(kept);
    for (double time : backup_times(false))
        if (std::string other = folder_of(time); other != kept && !saves.empty() && holds_only(other, saves))
            remove_backup(other);
}

// Removes backups until KEEP are left: first empty ones, then those of own uploads (except for the newest backup), then
// the oldest ones. The backup with the most play time stays, because the player would miss it most.
void remove_surplus() {
    enum Kind { LONGEST_PLAYED, ORDINARY, REPLACED_UPLOAD, EMPTY };  // in the order in which they are kept
    struct Kept {
        double time, played;
        Kind kind;
    };
    std::vector<Kept> all;
    for (double time : backup_times(false)) {
        CloudBundle saves = CloudBundle::make(folder_of(time));
        Kind kind = !all.empty() && files::exists(folder_of(time) + OWN_UPLOAD) ? REPLACED_UPLOAD : ORDINARY;
        if (saves.unreadable == 0 && !has_anything(saves))
            kind = EMPTY;
        all.push_back({time, CloudCompare::total_play(saves.chars()), kind});
    }
    if (all.size() <= SaveBackups::KEEP)
        return;
    auto longest =
        std::max_element(all.begin(), all.end(), [](const Kept& a, const Kept& b) { return a.played < b.played; });
    if (longest->played > 0)
        longest->kind = LONGEST_PLAYED;
    std::stable_sort(all.begin(), all.end(), [](const Kept& a, const Kept& b) { return a.kind < b.kind; });
    for (size_t i = SaveBackups::KEEP; i < all.size(); i++)
        remove_backup(folder_of(all[i].time));
}

// Call it only when the saves have been replaced, because it may remove the backup that is being restored.
void tidy(const std::string& newest) {
    remove_duplicates(newest);
    remove_surplus();
}

}  // namespace

std::vector<SaveBackups::Backup> SaveBackups::list() {
    std::vector<Backup> backups;
    for (double time : backup_times()) {
        std::string folder = folder_of(time);
        CloudBundle saves = CloudBundle::make(folder);
        if (has_anything(saves))
            backups.push_back({folder, text::to_number(files::read_or(folder + MADE), time),
                               files::read_or(folder + NOTE, "以前自动读取云存档前"), saves.chars()});
    }
    return backups;
}

std::string SaveBackups::create(const std::string& note) {
    std::string folder = next_folder();
    if (write_notes(folder, note))
        return folder;
    files::remove_folder(folder);
    return "";
}

bool SaveBackups::back_up(const CloudBundle& bundle, const std::string& note, bool own_upload) {
    if (!has_anything(bundle))
        return true;
    files::remove_folder(UNFINISHED);
    std::string folder = next_folder();
    // CloudBundle::make() tells whether the game would find all saves again.
    bool kept = write_into(UNFINISHED, bundle) && write_notes(UNFINISHED, note) &&
                (!own_upload || files::write(UNFINISHED + OWN_UPLOAD, "1")) &&
                CloudBundle::make(UNFINISHED).has_same_files(bundle) && files::rename(UNFINISHED, folder);
    kept ? tidy(folder) : void(files::remove_folder(UNFINISHED));
    return kept;
}

bool SaveBackups::replace_saves(const CloudBundle& saves, const std::string& note) {
    SaveManager& manager = SaveManager::get();
    if (!SaveSwap::ready() || saves.empty() || manager.playing() || !manager.flush())
        return false;
    files::remove_folder(INCOMING);
    // If older files couldn't be removed from the folder, they would be mixed with the new saves.
    bool ready = write_into(INCOMING, saves) && holds_only(INCOMING, saves);
    std::string aside = ready ? create(note) : "";
    bool done = !aside.empty() && SaveSwap{INCOMING, aside, ""}.run();
    if (SaveSwap::stuck())
        return false;
    files::remove_folder(INCOMING);
    manager.reload();
    if (done)
        tidy(aside);
    return done;
}
