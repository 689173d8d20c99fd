#include "game/core/saves/cloud_save.h"

#include "engine/files/crypto.h"
#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/core/crash_trail.h"
#include "game/core/game_config.h"
#include "game/core/game_platform.h"
#include "game/core/leaderboard.h"
#include "game/core/messages.h"
#include "game/core/saves/cloud_compare.h"
#include "game/core/saves/cloud_notes.h"
#include "game/core/saves/save_backups.h"
#include "game/core/saves/save_manager.h"
#include "game/core/saves/save_swap.h"
#include "game/core/tap_login.h"

#include <algorithm>
#include <atomic>
#include <cmath>

using text::format;

namespace {

const std::string ARCHIVE_NAME = "yongyemojun", OLD_NAME = "永夜魔君";
const std::string UPLOAD = "cloud_upload.json", COVER = "assets/ui/camp_bg.png";
constexpr double TIMEOUT = 10, TIMEOUT_LONG = 30;    // s
constexpr double PLAY_SLACK = 60;                    // s that the copy up there may be ahead
constexpr int SUMMARY_MOST = 100;                    // characters

enum Code {
    CREATE_OK = 3013, CREATE_FAIL, LIST_OK, LIST_FAIL, DATA_OK, DATA_FAIL, DELETE_OK, DELETE_FAIL, UPDATE_OK, UPDATE_FAIL,
};

double now() { return double(Clock::ms()) / 1000; }

Dict newest(const std::vector<Dict>& archives) {
    Dict best;
    for (const Dict& archive : archives)
        if (best.empty() || archive.num("modifiedTime"_id) > best.num("modifiedTime"_id))
            best = archive;
    return best;
}

// What the list of archives says about ours.
std::string summary(const CloudBundle& bundle) {
    Dict best;
    for (const CloudBundle::File& file : bundle.files)
        if (CloudBundle::is_hero(file.name) && (best.empty() || Leaderboard::score_of(file.record) > Leaderboard::score_of(best)))
            best = file.record;
    std::string text = format("%d 个角色 · %s %d 级 · %s", {bundle.heroes(), best["name"_id], best.whole("level"_id, 1),
                                                      Leaderboard::record_text(Leaderboard::score_of(best))});
    return text::cut(text, 0, SUMMARY_MOST);
}

// The stamp says when a copy was packed, and so does the copy. When they differ, the platform answered
// an earlier question.
bool belongs(const CloudBundle& bundle, const std::string& stamp) {
    constexpr double APART = 60;                     // s
    double made = text::to_number(stamp.substr(0, stamp.find('-'))) / 1000;
    return made <= 0 || std::fabs(made - bundle.time) < APART;
}

}  // namespace

// Everything that goes up, as it lies in the file that is sent.
struct CloudSave::Packed {
    CloudBundle bundle;
    bool written = false;                            // and reads as it was meant: it takes the place of a good copy
    std::atomic<bool> done = false;

    bool has(const std::string& hero, int save) const {
        return hero.empty() || std::any_of(bundle.files.begin(), bundle.files.end(), [&](const CloudBundle::File& file) {
            return file.name == "char_" + hero + ".json" && file.record.whole("save_n"_id) >= save;
        });
    }
};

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

std::string CloudSave::why_not() {
    if (!TapLogin::on_phone || GameConfig::test_mode)
        return "电脑上、测试版不连云存档";
    if (TapLogin::stage() != TapLogin::OK)
        return "没有登录 TapTap";
    return TapLogin::platform ? "" : "这个包里没有 TapTap 插件";
}

void CloudSave::touch() {
    if (inst)
        inst->_dirty = true;
}

void CloudSave::_say(const std::string& text, double seconds) { Messages::told.emit(text, seconds); }

// --- the heroes here

bool CloudSave::has_local_chars() {
    std::vector<std::string> names = SaveManager::get().save_files();
    return std::any_of(names.begin(), names.end(), CloudBundle::is_hero);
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
                                   : format("手机上有 %d 个角色存档读不出来，不能上传。点「存档诊断」，把详情发给作者", {saves.corrupted.size()});
}

// --- one thing after the other

void CloudSave::_queue(std::function<void()> job) {
    _jobs.push_back(std::move(job));
    _next();
}

void CloudSave::_next() {
    if (_busy || _jobs.empty())
        return;
    _busy = true;
    auto job = std::move(_jobs.front());
    _jobs.pop_front();
    job();
}

void CloudSave::_done() {
    _busy = false;
    _next();
}

void CloudSave::_until(std::function<bool()> come, std::function<void()> then) {
    _come = std::move(come);
    _then = std::move(then);
}

void CloudSave::_ask(int good, int bad, double seconds, const std::function<void()>& send, std::function<void(bool, const std::string&)> then) {
    _question = {.good = good, .bad = bad, .asked = true};
    _question.answered = !_same_account();           // with nothing good
    _until([this, end = now() + seconds] { return _question.answered || now() > end; }, [this, then = std::move(then)] {
        Question over = std::exchange(_question, {});
        if (!over.answered && (over.good == CREATE_OK || over.good == UPDATE_OK))
            _unanswered++;
        then(over.well && _same_account(), over.text);
    });
    if (_question.answered)
        return;
    auto& result = TapLogin::platform->cloud_result;
    if (!result.connected_to(this))
        result.connect(this, [this](int code, std::string text) { _hear(code, text); });
    send();
}

// The player may log out, or another log in, between a question and its answer.
bool CloudSave::_same_account() const { return why_not().empty() && _account == TapLogin::account_id; }

void CloudSave::_hear(int code, const std::string& text) {
    Question& asked = _question;
    if (asked.asked && !asked.answered && (code == asked.good || code == asked.bad)) {
        asked.answered = true;
        asked.well = code == asked.good;
        asked.text = text;
    } else if (code == CREATE_OK || code == CREATE_FAIL || code == UPDATE_OK || code == UPDATE_FAIL) {
        _unanswered = std::max(0, _unanswered - 1);
    }
}

void CloudSave::_frame(double) {
    if (_come && _come()) {
        _come = nullptr;
        std::exchange(_then, nullptr)();
    }
    if (_quit && (!_busy || now() > _quit_at))
        std::exchange(_quit, nullptr)();
    _try_upload(UPLOAD_GAP);
}

// All copies of this game, in the order in which the platform has them.
void CloudSave::_list(std::function<void(bool, const Archives&)> then) {
    _ask(LIST_OK, LIST_FAIL, TIMEOUT, [] { TapLogin::platform->list_archives(); }, [this, then = std::move(then)](bool well, const std::string& text) {
        Value answer = json::parse(text).value;
        Archives archives;
        for (const Value& value : answer.is_dict() ? answer.dict().list("list"_id) : answer.list())
            if (Dict archive = value.dict(); archive.text("name"_id) == ARCHIVE_NAME || archive.text("name"_id) == OLD_NAME)
                archives.push_back(archive);
        then(well, archives);
    });
}

// --- whose saves these are

// False: those here are another account's, and could not be changed for this one's.
bool CloudSave::_bind() {
    if (_account != TapLogin::account_id) {
        _account = TapLogin::account_id;
        _stopped = false;
    }
    CloudNotes notes;
    std::string owner = notes.owner();
    bool own = owner == _key();
    if (owner.empty()) {
        notes.set_owner(_key());                     // the first to log in
        own = notes.save();
    } else if (!own) {
        own = _switch_account(owner, _key());
    }
    if (!own)
        _account.clear();                            // nothing of it goes up by itself
    return own;
}

bool CloudSave::_switch_account(const std::string& from, const std::string& to) {
    SaveManager& saves = SaveManager::get();
    if (saves.playing())
        return false;
    CrashTrail::note(format("云存档：换了账号，手机上的 %d 个角色收起来（%s → %s）", {saves.list_characters().size(), from.substr(0, 6), to.substr(0, 6)}));
    const std::string ACCOUNTS = "cloud_accounts/";
    bool done = saves.flush() && SaveSwap{ACCOUNTS + to, ACCOUNTS + from, to, ""}.run();
    if (!SaveSwap::stuck())
        saves.reload();
    return done;
}

void CloudSave::on_start(std::function<void(const Dict&)> then) {
    if (!why_not().empty())
        return then({});
    _queue([this, then = std::move(then)] {
        auto end = [this, then](const Dict& archive) {
            _done();
            then(archive);
        };
        if (!_bind()) {
            _say("这个账号的存档没换上来，" + SaveManager::why_refused());
            return end({});
        }
        if (has_local_chars())
            return end({});
        _list([end](bool, const Archives& archives) { end(newest(archives)); });
    });
}

// --- down

void CloudSave::fetch(std::function<void(const Fetched&)> then) {
    if (std::string why = why_not(); !why.empty())
        return then({why, {}, {}});
    _queue([this, then = std::move(then)] {
        auto end = [this, then](const Fetched& fetched) {
            _done();
            then(fetched);
        };
        if (!_bind())
            return end({"手机上的是另一个账号的存档，重新打开游戏再试", {}, {}});
        _list([this, end](bool well, const Archives& archives) {
            Dict archive = newest(archives);
            if (!well || archive.empty())
                return end({well ? "" : SAY_OFFLINE, {}, {}});
            auto load = [archive] { TapLogin::platform->load_archive(archive.text("uuid"_id), archive.text("fileId"_id)); };
            _ask(DATA_OK, DATA_FAIL, TIMEOUT_LONG, load, [end, archive](bool well, const std::string& text) {
                std::string bytes;
                CloudBundle bundle;
                if (well && crypto::from_base64(text, bytes))
                    bundle = CloudBundle::read(bytes);
                if (!well || (!bundle.empty() && !belongs(bundle, archive.text("extra"_id))))
                    return end({"云存档没下载下来，请稍后再试", archive, {}});
                end({"", archive, bundle});
            });
        });
    });
}

void CloudSave::download(Said then) {
    fetch([this, then = std::move(then)](const Fetched& fetched) {
        then(!fetched.problem.empty() ? fetched.problem : fetched.bundle.empty() ? "云存档读不出来，没有下载" : apply_cloud(fetched));
    });
}

std::string CloudSave::apply_cloud(const Fetched& fetched) {
    if (fetched.bundle.empty())
        return "云存档读不出来，没有换";
    bool had = has_local_chars();
    if (!SaveBackups::replace_saves(fetched.bundle, "下载云存档前", _key(), fetched.archive.text("extra"_id)))
        return SaveSwap::stuck() ? "存档换到一半，" + SaveManager::why_refused() + "。重新打开游戏会接着换" : "没有换，" + SaveManager::why_refused();
    _dirty = _stopped = false;
    return format("已下载云存档（%d 个角色）%s", {fetched.bundle.heroes(), had ? " · 手机上原来的在「找回以前的存档」里" : ""});
}

int CloudSave::restore_backup(const std::string& folder) {
    CloudBundle saves = SaveBackups::open(folder);
    if (saves.heroes() <= 0)
        return UNREADABLE;
    return SaveBackups::replace_saves(saves, "找回以前的存档前") ? saves.heroes() : REFUSED;
}

// --- up

void CloudSave::upload_now(Said then) {
    if (std::string why = why_not(); !why.empty())
        return then(why);
    if (!has_local_chars())
        return then(local_problem());
    if (double left = MIN_GAP - (now() - _last_upload); left > 0)
        return then(format("刚传过，%d 秒后再试（TapTap 每分钟只能传一次）", {std::ceil(left)}));
    _queue([this, then = std::move(then)] {
        auto end = [this, then](const std::string& problem) {
            if (problem.empty())
                _stopped = false;
            _done();
            then(problem.empty() ? SAY_UPLOADED : problem);
        };
        _bind() ? _upload(false, end) : end("手机上的是另一个账号的存档，重新打开游戏再试");
    });
}

// Packing takes as long as several pictures: the disk's thread does it, between two saves.
void CloudSave::_upload(bool careful, Said then) {
    auto end = [this, then = std::move(then)](const std::string& problem) {
        _dirty = _dirty || !problem.empty();
        then(problem);
    };
    SaveManager& saves = SaveManager::get();
    saves.save_current();
    bool saved = saves.playing() || saves.flush();
    auto packed = std::make_shared<Packed>();
    std::vector<std::string> ids;
    for (const Value& id : saves.profile.list("char_ids"_id))
        ids.push_back(id.text());
    saves.in_turn([packed, ids] {
        packed->bundle = CloudBundle::make(ids);
        packed->written = files::replace(UPLOAD, packed->bundle.write()) &&
                          CloudBundle::read(files::read_or(UPLOAD)).files.size() == packed->bundle.files.size();
        packed->done = true;
    });
    _dirty = false;
    std::string hero = saves.current.flag("temp"_id) ? "" : SaveManager::id_of(saves.current);
    int save = saves.current.whole("save_n"_id);
    _until([packed] { return packed->done.load(); }, [this, careful, packed, saved, hero, save, end] {
        if (!saved || !packed->has(hero, save))      // the latest would be missing up there
            return end("进度没存上，没有上传：" + SaveManager::why_refused());
        if (!packed->written)
            return end("没有上传：" + SaveManager::why_refused());
        packed->bundle.heroes() > 0 ? _look_before(careful, packed, end) : end("手机上没有能上传的角色");
    });
}

void CloudSave::_look_before(bool careful, const std::shared_ptr<Packed>& packed, Said then) {
    _clean_cache();
    _list([this, careful, packed, then](bool well, const Archives& archives) {
        const std::string FAILED = "上传失败，请稍后再试";
        Dict there = newest(archives);
        if (!well)
            return then(FAILED);
        bool ahead = there.num("playtime"_id) > CloudCompare::total_play(packed->bundle.chars()) + PLAY_SLACK;
        if (careful && !there.empty() && (ahead || !is_ours(there.text("extra"_id)))) {
            _stopped = true;
            _say("云上的存档在别处更新过，自动上传先停了：去选人页「云存档」比一比再选");
            return then("elsewhere");
        }
        _send(there.text("uuid"_id), *packed, [then, FAILED](const std::string& problem) { then(problem.empty() ? "" : FAILED); });
    });
}

void CloudSave::_send(const std::string& uuid, const Packed& packed, Said then) {
    std::string stamp = CloudNotes::new_stamp();
    CloudNotes notes;
    notes.sent(_key(), stamp);
    if (!notes.save())
        return then("unnoted");
    _last_upload = now();
    GamePlatform::Archive archive{ARCHIVE_NAME, summary(packed.bundle), stamp, Value(CloudCompare::total_play(packed.bundle.chars())).whole(),
                                  files::absolute(UPLOAD), files::absolute(COVER)};
    bool fresh = uuid.empty();
    auto send = [uuid, archive] { uuid.empty() ? TapLogin::platform->create_archive(archive) : TapLogin::platform->update_archive(uuid, archive); };
    _ask(fresh ? CREATE_OK : UPDATE_OK, fresh ? CREATE_FAIL : UPDATE_FAIL, TIMEOUT_LONG, send, [this, stamp, then](bool well, const std::string&) {
        well ? _confirm(stamp, then) : then("refused");
    });
}

// An answer that was given up on may come late and look like this one's. Then only the list tells
// what really lies up there.
void CloudSave::_confirm(const std::string& stamp, Said then) {
    auto note = [key = _key(), stamp, then] {
        CloudNotes notes;
        notes.confirmed(key, stamp);
        notes.save();                                // else it stays among those sent, and is ours all the same
        then("");
    };
    if (_unanswered == 0)
        return note();
    _list([note, stamp, then](bool well, const Archives& archives) {
        well && newest(archives).text("extra"_id) == stamp ? note() : then("unsure");
    });
}

// The platform copies whatever it sends into its own folder and leaves it there.
void CloudSave::_clean_cache() {
    std::string folder = TapLogin::platform->cache_folder();
    if (folder.empty())
        return;
    auto is_copy = [](const std::string& name) {     // 2026-12-31-23-59-59_-123.json
        std::string shape;
        for (char letter : name)
            shape += letter >= '0' && letter <= '9' ? '0' : letter;
        const std::string TIME = "0000-00-00-00-00-00_";
        size_t end = name.rfind('.');
        std::string kind = end == name.npos ? "" : name.substr(end);
        if (!shape.starts_with(TIME) || (kind != ".json" && kind != ".png"))
            return false;
        std::string number = shape.substr(TIME.size(), end - TIME.size());
        number.erase(0, number.starts_with('-'));
        return !number.empty() && number.find_first_not_of('0') == number.npos;
    };
    for (const std::string& name : files::list(folder))
        if (is_copy(name))
            files::remove(folder + "/" + name);
}

// --- by itself

void CloudSave::set_auto(bool on) {
    _automatic = on;
    CloudNotes notes;
    notes.set_automatic(on);
    notes.save();
    if (on) {
        _stopped = false;
        _dirty = _dirty || has_local_chars();
    }
}

std::string CloudSave::_key() const { return CloudNotes::key_of(_account); }
bool CloudSave::is_ours(const std::string& stamp) const { return CloudNotes().is_ours(_key(), stamp); }

void CloudSave::_try_upload(double gap) {
    if (!_automatic || !_dirty || _stopped || _busy || now() - _last_upload < gap || now() - _last_try < MIN_GAP || !_same_account())
        return;
    _last_try = now();
    if (SaveManager::get().chest_lost) {             // the copy up there may be the only one of the shared chest
        set_auto(false);
        return _say("共享仓库的存档读不出来，自动上传先关了：云上那份可能还是好的，去选人页「云存档」比一比");
    }
    _queue([this] { _upload(true, [this](const std::string&) { _done(); }); });
}

void CloudSave::before_quit(std::function<void()> then) {
    if (_automatic && _dirty && !_stopped && !_busy && now() - _last_upload >= MIN_GAP && why_not().empty()) {
        _say("正在上传云存档……", QUIT_WAIT);
        _try_upload(MIN_GAP);
    }
    if (!_busy)
        return then();
    _quit = std::move(then);
    _quit_at = now() + QUIT_WAIT;
}

// --- away with it

void CloudSave::delete_cloud(const CloudBundle& copy, Said then) {
    if (std::string why = why_not(); !why.empty())
        return then(why);
    _queue([this, copy, then = std::move(then)] {
        auto end = [this, then](const std::string& said) {
            _done();
            then(said);
        };
        if (!_bind())
            return end("手机上的是另一个账号的存档，重新打开游戏再试");
        _list([this, copy, end](bool well, const Archives& archives) {
            if (!well || archives.empty())
                return end(well ? "云上本来就没有存档" : SAY_OFFLINE);
            bool keeps = copy.heroes() > 0;
            if (keeps && !SaveBackups::keep(copy, "删除云存档前（云上的那份）"))
                return end("云上那份没备份成，没有删：" + SaveManager::why_refused());
            _delete(std::make_shared<Archives>(archives), int(archives.size()), 0, keeps ? "（删之前的那份在「找回以前的存档」里）" : "", end);
        });
    });
}

void CloudSave::_delete(std::shared_ptr<Archives> left, int found, int deleted, const std::string& note, Said then) {
    if (left->empty()) {
        CrashTrail::note(format("云存档：删除 %d / %d 份", {deleted, found}));
        return then(deleted < found ? format("删掉了 %d 份，还有 %d 份没删掉，请稍后再试", {deleted, found - deleted}) : "云存档已删除" + note);
    }
    std::string uuid = left->front().text("uuid"_id);
    left->erase(left->begin());
    _ask(DELETE_OK, DELETE_FAIL, TIMEOUT, [uuid] { TapLogin::platform->delete_archive(uuid); },
         [this, left, found, deleted, note, then](bool well, const std::string&) { _delete(left, found, deleted + well, note, then); });
}
