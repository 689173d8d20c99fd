#include "game/core/saves/save_writer.h"

#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/values/text.h"
#include "game/core/saves/save_crypt.h"
#include "game/core/saves/save_manager.h"

#include <algorithm>

namespace {

std::string name_of(const std::string& path) { return path.substr(path.rfind('/') + 1); }

bool holds(const std::string& path, const std::string& bytes) {
    std::string there;
    return files::read(path, there) && there == bytes;
}

}  // namespace

SaveWriter::~SaveWriter() {
    wait();
    {
        std::lock_guard lock(_lock);
        _ending = true;
    }
    _changed.notify_all();
    if (_thread.joinable())
        _thread.join();
}

void SaveWriter::add(std::vector<File> files) {
    std::lock_guard lock(_lock);
    std::erase_if(_waiting, [&](const Job& old) {
        return !old.work && std::all_of(old.files.begin(), old.files.end(), [&](const File& file) {
            return std::any_of(files.begin(), files.end(), [&](const File& newer) { return newer.path == file.path; });
        });
    });
    _enqueue({std::move(files), nullptr});
}

void SaveWriter::run(std::function<void()> work) {
    std::lock_guard lock(_lock);
    _enqueue({{}, std::move(work)});
}

void SaveWriter::_enqueue(Job job) {
    _waiting.push_back(std::move(job));
    if (!_thread.joinable())
        _thread = std::thread([this] { _run(); });
    _changed.notify_all();
}

void SaveWriter::wait() {
    std::unique_lock lock(_lock);
    _changed.wait(lock, [&] { return _waiting.empty() && !_busy; });
}

void SaveWriter::finish(const std::string& path) {
    wait();
    _unfinished.push_back(path);
    Outcome outcome;
    _finish_rename(path, outcome);
}

void SaveWriter::drop_unfinished() {
    wait();
    _unfinished.clear();
}

std::vector<SaveWriter::Outcome> SaveWriter::take_outcomes() {
    std::lock_guard lock(_lock);
    return std::exchange(_outcomes, {});
}

void SaveWriter::_run() {
    std::unique_lock lock(_lock);
    while (true) {
        _changed.wait(lock, [&] { return _ending || !_waiting.empty(); });
        if (_waiting.empty())
            return;
        Job job = std::move(_waiting.front());
        _waiting.pop_front();
        _busy = true;
        lock.unlock();
        std::vector<Outcome> outcomes;
        if (job.work)
            job.work();
        else
            outcomes = _write(job.files);
        lock.lock();
        _busy = false;
        std::move(outcomes.begin(), outcomes.end(), std::back_inserter(_outcomes));
        _changed.notify_all();
    }
}

std::vector<SaveWriter::Outcome> SaveWriter::_write(const std::vector<File>& files) {
    std::vector<Outcome> outcomes;
    for (const File& file : files)
        outcomes.push_back({file.path, false, {}});
    for (Outcome& outcome : outcomes)
        if (!_finish_rename(outcome.path, outcome))
            return outcomes;

    // If only some of the files were new, items that were moved between them would be lost or duplicated. The .tmp file
    // of the first one is written last: if "<path>" doesn't exist, the game would read it even though the others are
    // missing.
    std::vector<std::string> bytes(files.size()), made;
    bool whole = true;
    for (size_t i = files.size(); whole && i-- > 0;) {
        if (!files::exists(files[i].path + ".tmp"))
            made.push_back(files[i].path + ".tmp");
        bytes[i] = SaveCrypt::pack(files[i].text);
        whole = _write_tmp(files[i], bytes[i]);
    }
    if (!whole) {
        for (const std::string& tmp : made)
            files::remove(tmp);  // the disk may be full
        return outcomes;
    }
    for (size_t i = 0; i < files.size(); i++) {
        outcomes[i].written = _put_in_place(files[i].path, bytes[i], outcomes[i]);
        if (!outcomes[i].written) {
            for (; i < files.size(); i++)
                _unfinished.push_back(files[i].path);
            break;
        }
    }
    return outcomes;
}

bool SaveWriter::_finish_rename(const std::string& path, Outcome& outcome) {
    auto unfinished = std::find(_unfinished.begin(), _unfinished.end(), path);
    std::string bytes;
    if (unfinished == _unfinished.end())
        return true;
    if (files::exists(path + ".tmp") && (!files::read(path + ".tmp", bytes) || !_put_in_place(path, bytes, outcome)))
        return false;
    std::erase(_unfinished, path);
    return true;
}

bool SaveWriter::_write_tmp(const File& file, const std::string& bytes) {
    std::string tmp = file.path + ".tmp";
    // If a .tmp file is left from a save that couldn't be renamed, it must stay until the new one is complete.
    bool left_over = files::exists(tmp);
    bool written = left_over ? files::replace(tmp, bytes) : files::write(tmp, bytes);
    if (written && holds(tmp, bytes))
        return true;
    Log::error(text::format("存档写入失败：%s", {file.path}));
    return false;
}

// Renames the old file to .bak and the .tmp file to its final name. On some systems, renaming reports a success without
// doing anything, so the files are checked afterwards, and copied if necessary.
bool SaveWriter::_put_in_place(const std::string& path, const std::string& bytes, Outcome& outcome) {
    std::string tmp = path + ".tmp", bak = path + ".bak";
    bool old_is_safe = true;
    if (files::exists(path))
        old_is_safe = (SaveManager::_rename(path, bak) && !files::exists(path)) || SaveManager::copy_file(path, bak);
    if (SaveManager::_rename(tmp, path) && !files::exists(tmp))
        return holds(path, bytes);

    bool copied = SaveManager::copy_file(tmp, path) || (old_is_safe && files::write(path, bytes));
    copied = copied && holds(path, bytes);
    if (copied)
        files::remove(tmp);
    else {
        outcome.notes.push_back(text::format("存档：%s 写不进去（换名、复制都失败）", {name_of(path)}));
        Log::error(text::format("存档换名失败：%s", {path}));
    }
    if (!copied || !_said_copy) {
        Log::info(text::format("[存档] %s 换名失败，改用复制：%s", {name_of(path), copied ? "成功" : "也失败了"}));
        outcome.notes.push_back(
            text::format("存档：%s 换名失败，改用复制（%s）", {name_of(path), copied ? "成功" : "也失败"}));
    }
    _said_copy = true;
    return copied;
}
