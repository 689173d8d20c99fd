#include "game/core/saves/save_swap.h"

#include "engine/files/files.h"
#include "engine/values/json.h"
#include "game/core/crash_trail.h"
#include "game/core/saves/cloud_bundle.h"
#include "game/core/saves/cloud_notes.h"
#include "game/core/saves/save_manager.h"

#include <algorithm>

namespace {
// Name of the marker before the first step and after the last one. If the app is killed then, no step has to be
// continued.
const std::string NEXT = "save_swap.next";
}  // namespace

struct SaveSwap::Step {
    const char* name;
    std::string SaveSwap::*from;  // `incoming` or `aside`; null for the user folder
    std::string SaveSwap::*to;
    int next;        // index in STEPS; -1 if this is the last step
    int on_failure;  // step after a failure, an index in STEPS; -1 if this step is tried again at the next start
};

// clang-format off
const SaveSwap::Step SaveSwap::STEPS[] = {
    {"out",  nullptr,             &SaveSwap::aside,    1,  3},
    {"in",   &SaveSwap::incoming, nullptr,             -1, 2},
    {"back", nullptr,             &SaveSwap::incoming, 3,  -1},
    {"home", &SaveSwap::aside,    nullptr,             -1, -1},
};
// clang-format on

std::string SaveSwap::_marker(const Step& step) { return std::string("save_swap.") + step.name; }

bool SaveSwap::has_saves(const std::string& folder) {
    std::vector<std::string> names = SaveManager::_ls(folder);
    return std::any_of(names.begin(), names.end(), CloudBundle::is_save_or_backup);
}

bool SaveSwap::move_saves(const std::string& from, const std::string& to) {
    auto in = [](const std::string& folder, const std::string& name) {
        return folder.empty() ? name : folder + "/" + name;
    };
    for (const std::string& name : SaveManager::_ls(from)) {
        if (!CloudBundle::is_save_or_backup(name))
            continue;
        std::string old = in(from, name), now = in(to, name);
        bool moved = SaveManager::move_file(old, now) && !files::exists(old);
        if (!moved && !(SaveManager::copy_file(old, now) && files::remove(old)))
            return false;
    }
    return true;
}

// Stores to which account the new saves belong.
bool SaveSwap::_store_owner() const {
    CloudNotes notes;
    if (owner.empty() || notes.owner() == owner)
        return true;
    notes.set_owner(owner);
    return notes.save();
}

bool SaveSwap::_run_from(const Step* step) {
    bool forward = true;
    while (true) {
        auto folder = [this](std::string SaveSwap::*which) { return which ? this->*which : std::string(); };
        bool ok = move_saves(folder(step->from), folder(step->to));
        if (ok && step == &STEPS[1])
            ok = _store_owner();
        int next = ok ? step->next : step->on_failure;
        forward = forward && ok;
        if (next < 0) {
            _stuck = !ok;
            if (ok)
                _remove_marker(*step);
            return forward;
        }
        if (!files::rename(_marker(*step), _marker(STEPS[next]))) {
            _stuck = true;
            return false;
        }
        step = &STEPS[next];
    }
}

// Whether the system lists the marker among the files in the user folder. If not, it may also leave out saves, which
// then wouldn't be moved.
bool SaveSwap::_is_listed(const std::string& file) {
    std::vector<std::string> names = SaveManager::_ls("");
    return std::find(names.begin(), names.end(), file) != names.end();
}

// Renames the marker before deleting it. After a power failure, a deleted file may exist again, and with its old name
// the next start would repeat a finished swap.
bool SaveSwap::_remove_marker(const Step& step) {
    bool over = files::rename(_marker(step), NEXT);
    return files::remove(over ? NEXT : _marker(step)) || over;
}

// If the marker of a finished swap couldn't be removed, tries again.
bool SaveSwap::ready() {
    return !_stuck && std::all_of(std::begin(STEPS), std::end(STEPS), [](const Step& step) {
        return !files::exists(_marker(step)) || _remove_marker(step);
    });
}

bool SaveSwap::run() {
    if (!ready() || incoming.empty() || aside.empty())
        return false;
    const Step& first = STEPS[0];
    std::string text = json::write(List{incoming, aside, owner});
    if (!files::write(NEXT, text) || !_is_listed(NEXT) || !files::rename(NEXT, _marker(first))) {
        files::remove(NEXT);
        return false;
    }
    count++;
    return _run_from(&first);
}

void SaveSwap::finish() {
    _stuck = false;
    for (const Step& step : STEPS) {
        std::string text;
        if (!files::exists(_marker(step)) || !files::read(_marker(step), text))
            continue;
        List parts = json::parse(text).value.list();
        SaveSwap swap{parts[0].text(), parts[1].text(), parts[2].text()};
        _stuck = !_is_listed(_marker(step));
        if (!_stuck && !swap.incoming.empty() && !swap.aside.empty())
            swap._run_from(&step);
        return CrashTrail::note(std::string("存档：上次换存档断在 ") + step.name +
                                (_stuck ? "，还没换好" : "，接着做完了"));
    }
}
