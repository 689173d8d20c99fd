#include "game/core/saves/cloud_save.h"

#include "engine/files/crypto.h"
#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/core/crash_trail.h"
#include "game/core/messages.h"
#include "game/core/saves/cloud_notes.h"
#include "game/core/saves/save_backups.h"
#include "game/core/saves/save_manager.h"
#include "game/core/saves/save_swap.h"
#include "game/core/tap_login.h"

#include <algorithm>
#include <cmath>

using text::format;

namespace {

const std::string ACCOUNTS = "cloud_accounts/";  // has one folder for each account whose saves are put aside

double now() { return double(Clock::ms()) / 1000; }

// Whether the downloaded saves are those with this stamp. Both contain the time of packing. If the times differ, the
// platform has probably sent the answer to an earlier request.
bool matches_stamp(const CloudBundle& bundle, const std::string& stamp) {
    constexpr double APART = 60;  // s; a smaller difference is ignored
    double made = text::to_number(stamp.substr(0, stamp.find('-'))) / 1000;
    return made <= 0 || std::fabs(made - bundle.time) < APART;
}

}  // namespace

CloudSave::CloudSave() {
    name = "CloudSave";
    set_mode(ALWAYS);
    inst = this;
}

void CloudSave::_enter() {
    _automatic = CloudNotes().automatic();
    tree().notice.connect(this, [this](Notice notice) {
        if (notice == Notice::APP_PAUSED || notice == Notice::CLOSE_ASKED)
            flush();
    });
}

std::string CloudSave::why_not() { return CloudArchives::why_not(); }

void CloudSave::touch() {
    if (inst)
        inst->_dirty = true;
}

// If a `SaveSwap` has stopped in the middle, nothing can be saved until the swap is finished.
std::string CloudSave::why_locked() {
    return SaveSwap::stuck() ? "存档换到一半，" + SaveManager::why_save_failed() + " · 解决了再重新打开游戏" : "";
}

void CloudSave::_say(const std::string& text, double seconds) { Messages::posted.emit(text, seconds); }

// --- the heroes on this device

// Also returns true if there are only heroes whose saves can't be read.
bool CloudSave::has_local_chars() {
    SaveManager::get().flush();
    CloudBundle here = CloudBundle::make();
    return here.hero_count() > 0 || std::any_of(here.damaged.begin(), here.damaged.end(),
                                                [](const std::string& save) { return save.starts_with("char_"); });
}

CharInfos CloudSave::local_chars() {
    CharInfos chars;
    for (const Value& hero : SaveManager::get().heroes_now())
        chars.push_back(CharInfo::of(hero.dict()));
    return chars;
}

double CloudSave::local_time() {
    double latest = 0;
    for (const std::string& name : SaveManager::get().save_files())
        if (CloudBundle::is_save(name))
            latest = std::max(latest, files::modified(name));
    return latest;
}

std::string CloudSave::local_problem() {
    SaveManager& saves = SaveManager::get();
    saves.list_characters();
    return saves.corrupted.empty() ? "手机上找不到角色存档，不用上传。如果你明明有角色，点「存档诊断」，把详情发给作者"
                                   : format("手机上有 %d 个角色存档读不出来，不能上传。点「存档诊断」，把详情发给作者",
                                            {saves.corrupted.size()});
}

// --- the queue of requests

void CloudSave::_queue(std::function<void()> job) {
    _jobs.push_back(std::move(job));
    _start_next_job();
}

void CloudSave::_start_next_job() {
    if (_busy || _jobs.empty())
        return;
    _busy = true;
    auto job = std::move(_jobs.front());
    _jobs.pop_front();
    job();
}

void CloudSave::_end_job() {
    _busy = false;
    _start_next_job();
}

void CloudSave::_wait_until(std::function<bool()> condition, std::function<void()> then) {
    _condition = std::move(condition);
    _continuation = std::move(then);
}

void CloudSave::_frame(double) {
    _archives.step();
    if (_condition && _condition()) {
        _condition = nullptr;
        std::exchange(_continuation, nullptr)();
    }
    if (_on_quit && (!_busy || now() > _quit_deadline))
        std::exchange(_on_quit, nullptr)();
    _try_upload(UPLOAD_GAP);
}

// --- the account that owns the saves

// Makes sure that the saves on this device belong to the account that is logged in. If they belong to another account,
// they are put aside, and the saves of this account take their place. Returns false if that fails.
bool CloudSave::_bind_account() {
    if (_archives.account != TapLogin::account_id) {
        _archives.account = TapLogin::account_id;
        _auto_suspended = false;
    }
    CloudNotes notes;
    std::string owner = notes.owner();
    bool own = owner == _key();
    if (owner.empty() && !SaveSwap::has_saves(ACCOUNTS + _key())) {
        notes.set_owner(_key());  // saves without an owner belong to the first account that logs in
        own = notes.save();
    } else if (!own) {
        own = _switch_account(owner, _key());
    }
    if (!own)
        _archives.account.clear();  // prevents automatic uploads
    return own;
}

bool CloudSave::_switch_account(const std::string& from, const std::string& to) {
    SaveManager& saves = SaveManager::get();
    if (saves.playing())
        return false;
    CrashTrail::note(format("云存档：换了账号，手机上的 %d 个角色收起来（%s → %s）",
                            {saves.list_characters().size(), from.substr(0, 6), to.substr(0, 6)}));
    // If nobody knows to whom the saves belong, they become a backup that every account can restore.
    std::string aside = from.empty() ? SaveBackups::create("换账号前") : ACCOUNTS + from;
    bool done = !aside.empty() && saves.flush() && SaveSwap{ACCOUNTS + to, aside, to}.run();
    if (SaveSwap::stuck())
        return false;
    saves.reload();
    return done;
}

void CloudSave::on_start(std::function<void(const Fetched&)> then) {
    if (!why_not().empty())
        return then({});
    _queue([this, then = std::move(then)] {
        auto end = [this, then](const Fetched& found) {
            _end_job();
            then(found);
        };
        bool own = _bind_account();
        // An earlier swap may be unfinished, even if the saves belong to this account.
        if (std::string why = why_locked(); !why.empty())
            return end({why, {}, {}});
        if (!own)
            return end({"这个账号的存档没换上来，" + SaveManager::why_save_failed() + " · 解决了再试", {}, {}});
        if (has_local_chars())
            return end({});
        _archives.list([end](bool, const CloudArchives::Archives& archives) {
            end({"", CloudArchives::newest(archives), {}});
        });
    });
}

// --- download

void CloudSave::fetch(std::function<void(const Fetched&)> then) {
    if (std::string why = why_not(); !why.empty())
        return then({why, {}, {}});
    _queue([this, then = std::move(then)] {
        auto end = [this, then](const Fetched& fetched) {
            _end_job();
            then(fetched);
        };
        if (!_bind_account())
            return end({"手机上的是另一个账号的存档，重新打开游戏再试", {}, {}});
        _archives.list([this, end](bool ok, const CloudArchives::Archives& archives) {
            Dict archive = CloudArchives::newest(archives);
            if (!ok || archive.empty())
                return end({ok ? "" : SAY_OFFLINE, {}, {}});
            _download(archive, 2, end);
        });
    });
}

// Downloads an archive. If it can't be read, or its stamp doesn't fit, the transfer may have failed, so it is
// downloaded up to `tries` times. After that, an archive that can't be read counts as damaged. One whose stamp doesn't
// fit is a failure, unless the previous fetch has brought exactly the same.
void CloudSave::_download(const Dict& archive, int tries, std::function<void(const Fetched&)> then) {
    _archives.load(archive, [this, archive, tries, then = std::move(then)](bool ok, const std::string& text) {
        std::string bytes;
        CloudBundle bundle;
        if (ok && crypto::from_base64(text, bytes))
            bundle = CloudBundle::read(bytes);
        if (ok && bundle.is_from_later_version())
            return then({"云上的存档是新版本的游戏传的，先把这台手机上的游戏更新了", archive, {}, true});
        std::string stamp = archive.text("extra"_id);
        bool mismatch = !bundle.empty() && !matches_stamp(bundle, stamp);
        if (ok && (mismatch || bundle.empty()) && tries > 1)
            return _download(archive, tries - 1, then);
        std::string which = mismatch ? stamp + " " + text::number(bundle.time) : "";
        bool same_again = which == std::exchange(_mismatched_copy, which);
        if (!ok || (mismatch && !same_again))
            return then({"云存档没下载下来，请稍后再试", archive, {}});
        then({"", archive, bundle, false, bundle.empty() ? text : ""});
    });
}

void CloudSave::download(MessageCallback then) {
    fetch([this, then = std::move(then)](const Fetched& fetched) {
        if (!fetched.problem.empty())
            return then(fetched.problem);
        then(fetched.bundle.empty() ? "云存档读不出来，没有下载" : apply_cloud(fetched));
    });
}

std::string CloudSave::apply_cloud(const Fetched& fetched) {
    if (fetched.bundle.empty())
        return "云存档读不出来，没有换";
    if (SaveManager::get().playing())  // the player has entered the game during the download
        return "已经在玩了，没有换。回到选人页，点「云存档」再下载";
    bool had = has_local_chars();
    if (!SaveBackups::replace_saves(fetched.bundle, "下载云存档前"))
        return SaveSwap::stuck() ? "存档换到一半，" + SaveManager::why_save_failed() + "。重新打开游戏会接着换"
                                 : "没有换，" + SaveManager::why_save_failed();
    // If these notes can't be stored, the saves in the cloud count as uploaded by another device, and automatic uploads
    // don't replace them.
    if (std::string stamp = fetched.archive.text("extra"_id); matches_stamp(fetched.bundle, stamp)) {
        CloudNotes notes;
        notes.note_download(_key(), stamp, CloudBundle::make().damaged);
        notes.save();
    }
    _dirty = _auto_suspended = false;
    return format("已下载云存档（%d 个角色）%s",
                  {fetched.bundle.hero_count(), had ? " · 手机上原来的在「找回以前的存档」里" : ""});
}

int CloudSave::restore_backup(const std::string& folder) {
    CloudBundle saves = CloudBundle::make(folder);
    if (saves.empty())
        return UNREADABLE;
    return protect_cloud_copy() && SaveBackups::replace_saves(saves, "找回以前的存档前") ? saves.hero_count() : REFUSED;
}

bool CloudSave::protect_cloud_copy() {
    CloudNotes notes;
    if (notes.cloud_has_same_damage(notes.owner(), CloudBundle::make().damaged))
        return true;
    notes.note_download(notes.owner(), "", {});
    return notes.save();
}

// --- upload

void CloudSave::upload_now(const Fetched& seen, MessageCallback then) {
    if (std::string why = why_not(); !why.empty())
        return then(why);
    if (!has_local_chars())
        return then(local_problem());
    if (double left = MIN_GAP - (now() - _last_upload); left > 0)
        return then(format("刚传过，%d 秒后再试（TapTap 每分钟只能传一次）", {std::ceil(left)}));
    _queue([this, seen, then = std::move(then)] {
        auto end = [this, then](const std::string& problem) {
            if (problem.empty())
                _auto_suspended = false;
            _end_job();
            then(problem.empty() ? SAY_UPLOADED : problem);
        };
        _bind_account() ? _upload(seen, end) : end("手机上的是另一个账号的存档，重新打开游戏再试");
    });
}

// --- automatic uploads

void CloudSave::set_auto(bool on) {
    _automatic = on;
    CloudNotes notes;
    notes.set_automatic(on);
    notes.save();
    if (on) {
        _auto_suspended = false;
        _dirty = _dirty || has_local_chars();
    }
}

std::string CloudSave::_key() const { return CloudNotes::key_of(_archives.account); }
bool CloudSave::is_ours(const std::string& stamp) const { return CloudNotes().is_ours(_key(), stamp); }

void CloudSave::_try_upload(double gap) {
    if (!_automatic || !_dirty || _auto_suspended || _busy || now() - _last_upload < gap ||
        now() - _last_try < MIN_GAP || !_archives.same_account())
        return;
    _last_try = now();
    _queue([this] { _upload({}, [this](const std::string&) { _end_job(); }); });
}

void CloudSave::before_quit(std::function<void()> then) {
    if (_automatic && _dirty && !_auto_suspended && !_busy && now() - _last_upload >= MIN_GAP && why_not().empty()) {
        _say("正在上传云存档……", QUIT_WAIT);
        _try_upload(MIN_GAP);
    }
    if (!_busy)
        return then();
    _on_quit = [then = std::move(then)] {
        SaveManager::get().save_current();  // the player may have played during the upload
        then();
    };
    _quit_deadline = now() + QUIT_WAIT;
}

// --- deleting the saves in the cloud

// Makes a backup of the archive `cloud_copy` before it is replaced or deleted, and checks that it is the one that the
// player has seen. If the archive can't be read, it is downloaded again and stored as it is. `then` gets the reason why
// the archive must stay in the cloud, or "" if it can be replaced or deleted.
void CloudSave::_back_up_cloud_copy(const Fetched& seen, const Dict& cloud_copy, const std::string& note,
                                    bool own_upload, MessageCallback then) {
    auto end = [then](bool kept) { then(kept ? "" : "云上那份没备份成，没有动它：" + SaveManager::why_save_failed()); };
    if (cloud_copy.text("extra"_id) != seen.archive.text("extra"_id))
        return then("云上的存档刚换成了新的，没有动它。看一看再决定");
    if (cloud_copy.empty() || !seen.bundle.empty())
        return end(cloud_copy.empty() || SaveBackups::back_up(seen.bundle, note, own_upload));
    _download(cloud_copy, 2, [then, end](const Fetched& now) {
        if (!now.problem.empty() || !now.bundle.empty())
            return then(now.problem.empty() ? "云上的存档又读得出来了，没有动它。看一看再决定" : now.problem);
        end(files::replace("broken/cloud_" + crypto::md5_hex(now.unread) + ".txt", now.unread));
    });
}

void CloudSave::delete_cloud(const Fetched& seen, MessageCallback then) {
    if (std::string why = why_not(); !why.empty())
        return then(why);
    _queue([this, seen, then = std::move(then)] {
        auto end = [this, then](const std::string& said) {
            _end_job();
            then(said);
        };
        if (!_bind_account())
            return end("手机上的是另一个账号的存档，重新打开游戏再试");
        _archives.list([this, seen, end](bool ok, const CloudArchives::Archives& archives) {
            if (!ok || archives.empty())
                return end(ok ? "云上本来就没有存档" : SAY_OFFLINE);
            // If there are several archives, only the newest is deleted, because the player has seen no other.
            Dict cloud_copy = CloudArchives::newest(archives);
            _back_up_cloud_copy(
                seen, cloud_copy, "删除云存档前（云上的那份）", false,
                [this, seen, cloud_copy, found = archives.size(), end](const std::string& problem) {
                    if (!problem.empty())
                        return end(problem);
                    _archives.remove(cloud_copy.text("uuid"_id), [seen, found, end](bool ok, const std::string&) {
                        CrashTrail::note(format("云存档：删除 %d / %d 份", {int(ok), int(found)}));
                        if (!ok)
                            return end("云存档没删掉，请稍后再试");
                        end(seen.bundle.empty() ? "云存档已删除"
                                                : "云存档已删除（删之前的那份在「找回以前的存档」里）");
                    });
                });
        });
    });
}
