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

const std::string ROOT = "cloud_backup", NOTE = "/note.txt", OWNER = "/owner.txt", INCOMING = "cloud_incoming";

// The seconds that name those of the account whose saves are here, the newest first. Those that name no owner
// are everybody's: they are older than accounts, or the device went off while his name was written.
std::vector<double> times() {
    std::vector<double> found;
    std::string owner = CloudNotes().owner();
    for (const std::string& name : files::list_folders(ROOT)) {
        if (name.empty() || name.size() >= 16 || name.find_first_not_of("0123456789") != name.npos)
            continue;
        if (std::string whose = files::read_or(ROOT + "/" + name + OWNER); whose.empty() || whose == owner)
            found.push_back(text::to_number(name));
    }
    std::sort(found.rbegin(), found.rend());
    return found;
}

std::string folder_of(double time) { return ROOT + "/" + text::number(time); }

bool write_into(const std::string& folder, const CloudBundle& bundle) {
    return std::all_of(bundle.files.begin(), bundle.files.end(), [&](const CloudBundle::File& file) {
        return files::write(folder + "/" + file.name, file.bytes);
    });
}

bool holds_just(const std::string& folder, const CloudBundle& bundle) {
    std::vector<std::string> names = SaveManager::_ls(folder);
    auto saves = std::count_if(names.begin(), names.end(), CloudBundle::is_save_or_spare);
    return size_t(saves) == bundle.files.size() && std::all_of(bundle.files.begin(), bundle.files.end(), [&](const CloudBundle::File& file) {
        return files::read_or(folder + "/" + file.name) == file.bytes;
    });
}

bool has_anything(const CloudBundle& saves) {
    return saves.heroes() > 0 || std::any_of(saves.files.begin(), saves.files.end(), [](const CloudBundle::File& file) {
        Dict chest = file.record.dict("stash"_id);
        List pages = chest.list("pages"_id);
        return !chest.dict("materials"_id).empty() || std::any_of(pages.begin(), pages.end(), [](const Value& page) { return !page.list().empty(); });
    });
}

// Whoever downloads the same again and again needs it once: more of it would push out what he may still want.
void drop_twins(const std::string& kept) {
    CloudBundle saves = SaveBackups::open(kept);
    for (double time : times())
        if (std::string other = folder_of(time); other != kept && !saves.empty() && holds_just(other, saves))
            files::remove_folder(other);
}

}  // namespace

std::vector<SaveBackups::Backup> SaveBackups::list() {
    std::vector<Backup> backups;
    for (double time : times()) {
        std::string folder = folder_of(time);
        CloudBundle saves = open(folder);
        if (has_anything(saves))
            backups.push_back({folder, time, files::read_or(folder + NOTE, "以前自动读取云存档前"), saves.chars()});
    }
    return backups;
}

std::string SaveBackups::make(const std::string& note) {
    std::vector<double> others = times();            // clocks jump, and the newest stays
    double time = std::max(std::floor(Clock::unix_time()), others.empty() ? 0 : others[0] + 1);
    while (files::exists(folder_of(time)))
        time++;
    if (files::write(folder_of(time) + NOTE, note) && files::write(folder_of(time) + OWNER, CloudNotes().owner()))
        return folder_of(time);
    files::remove_folder(folder_of(time));
    return "";
}

bool SaveBackups::keep(const CloudBundle& bundle, const std::string& note) {
    std::string folder = make(note);
    if (folder.empty())
        return false;
    if (!write_into(folder, bundle) || !holds_just(folder, bundle)) {
        files::remove_folder(folder);
        return false;
    }
    prune();
    return true;
}

// Those with nothing in them go, and then the oldest. Only where somebody has played longest stays: it is what he
// will look for.
void SaveBackups::prune() {
    std::vector<double> all = times();
    if (all.size() <= KEEP)
        return;
    std::stable_partition(all.begin(), all.end(), [](double time) { return has_anything(open(folder_of(time))); });
    std::vector<double> played;
    for (double time : all)
        played.push_back(CloudCompare::total_play(open(folder_of(time)).chars()));
    auto longest = all.begin() + (std::max_element(played.begin(), played.end()) - played.begin());
    std::rotate(all.begin(), longest, longest + 1);
    for (size_t i = KEEP; i < all.size(); i++)
        files::remove_folder(folder_of(all[i]));
}

CloudBundle SaveBackups::open(const std::string& folder) { return CloudBundle::make({}, folder); }

bool SaveBackups::replace_saves(const CloudBundle& by, const std::string& note) {
    SaveManager& saves = SaveManager::get();
    if (!SaveSwap::ready() || by.empty() || saves.playing() || !saves.flush())
        return false;
    files::remove_folder(INCOMING);
    std::string aside = write_into(INCOMING, by) ? make(note) : "";
    bool done = !aside.empty() && SaveSwap{INCOMING, aside, ""}.run();
    if (SaveSwap::stuck())
        return false;
    files::remove_folder(INCOMING);
    saves.reload();
    if (done) {
        drop_twins(aside);
        prune();
    }
    return done;
}
