// The part of `CloudSave` that packs the saves of this device and uploads them.
#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/values/text.h"
#include "game/core/leaderboard.h"
#include "game/core/saves/cloud_compare.h"
#include "game/core/saves/cloud_notes.h"
#include "game/core/saves/cloud_save.h"
#include "game/core/saves/save_backups.h"
#include "game/core/saves/save_manager.h"
#include "game/core/saves/save_swap.h"
#include "game/core/tap_login.h"

#include <algorithm>
#include <atomic>

namespace {

const std::string UPLOAD = "cloud_upload.json", COVER = "assets/ui/camp_bg.png";
constexpr double PLAY_SLACK = 60;  // s; automatic uploads can replace saves with up to this much more play time
constexpr int MAX_SUMMARY = 100;   // characters

// Returns the description that the platform shows for our archive.
std::string summary(const CloudBundle& bundle) {
    Dict best;
    for (const CloudBundle::File& file : bundle.files)
        if (CloudBundle::is_hero(file.name) &&
            (best.empty() || Leaderboard::score_of(file.record) > Leaderboard::score_of(best)))
            best = file.record;
    std::string text =
        text::format("%d 个角色 · %s %d 级 · %s", {bundle.hero_count(), best["name"_id], best.whole("level"_id, 1),
                                                   Leaderboard::record_text(Leaderboard::score_of(best))});
    return text::substring(text, 0, MAX_SUMMARY);
}

}  // namespace

// The saves of this device, packed for an upload. The file UPLOAD has the same content.
struct CloudSave::Packed {
    CloudBundle bundle;
    bool written = false;  // the file was written, and reading it has worked
    std::atomic<bool> done = false;
    int swap_count = SaveSwap::count;  // if the count has changed, other saves may be on the device

    // Whether the saves contain the hero with this id, as of his save number `save` or later. True for an empty id.
    bool has(const std::string& hero, int save) const {
        return hero.empty() ||
               std::any_of(bundle.files.begin(), bundle.files.end(), [&](const CloudBundle::File& file) {
                   return file.name == "char_" + hero + ".json" && file.record.whole("save_n"_id) >= save;
               });
    }
};

// Packs the saves and uploads them. Packing can take several frames, so it runs on the thread that writes the saves.
void CloudSave::_upload(const std::optional<Fetched>& seen, MessageCallback then) {
    auto end = [this, then = std::move(then)](const std::string& problem) {
        _dirty = _dirty || !problem.empty();
        then(problem);
    };
    SaveManager& saves = SaveManager::get();
    saves.save_current();
    bool saved = why_locked().empty() && (saves.playing() || saves.flush());
    auto packed = std::make_shared<Packed>();
    saves.run_after_saves([packed] {
        packed->bundle = CloudBundle::make();
        packed->written = files::replace(UPLOAD, packed->bundle.write()) &&
                          CloudBundle::read(files::read_or(UPLOAD)).files.size() == packed->bundle.files.size();
        packed->done = true;
    });
    _dirty = false;
    std::string hero = saves.current.flag("temp"_id) ? "" : SaveManager::id_of(saves.current);
    int save = saves.current.whole("save_n"_id);
    _wait_until([packed] { return packed->done.load(); },
                [this, seen, packed, saved, hero, save, end] {
                    if (!saved || !packed->has(hero, save))  // the latest save is missing
                        return end("进度没存上，没有上传：" + SaveManager::why_save_failed());
                    if (!packed->written)
                        return end("没有上传：" + SaveManager::why_save_failed());
                    packed->bundle.hero_count() > 0 ? _check_before_upload(seen, packed, end)
                                                    : end("手机上没有能上传的角色");
                });
}

void CloudSave::_check_before_upload(const std::optional<Fetched>& seen, const std::shared_ptr<Packed>& packed,
                                     MessageCallback then) {
    _clean_cache();
    _archives.list([this, seen, packed, then](bool ok, const CloudArchives::Archives& archives) {
        const std::string FAILED = "上传失败，请稍后再试";
        // If a `SaveSwap` has run since the saves were packed, they may belong to another account.
        if (!ok || packed->swap_count != SaveSwap::count)
            return then(FAILED);
        Dict cloud_copy = CloudArchives::newest(archives);
        auto send = [this, cloud_copy, packed, then, FAILED](const std::string& problem) {
            if (!problem.empty())
                return then(problem);
            _send(cloud_copy.text("uuid"_id), *packed, [then, FAILED](bool uploaded) { then(uploaded ? "" : FAILED); });
        };
        std::string why = cloud_copy.empty() ? "" : _why_keep_cloud_copy(cloud_copy, packed->bundle);
        if (seen) {
            bool own_upload = why.empty();
            return _back_up_cloud_copy(*seen, cloud_copy,
                                       own_upload ? "上传云存档前（上次的那份）" : "上传云存档前（云上的那份）",
                                       own_upload, send);
        }
        if (!why.empty()) {
            _auto_suspended = true;
            _say(why);
        }
        send(why);
    });
}

std::string CloudSave::_why_keep_cloud_copy(const Dict& cloud_copy, const CloudBundle& packed) {
    if (!is_ours(cloud_copy.text("extra"_id)) ||
        cloud_copy.num("playtime"_id) > CloudCompare::total_play(packed.chars()) + PLAY_SLACK)
        return "云上的存档在别处更新过，自动上传先停了：去选人页「云存档」比一比再选";
    return CloudNotes().cloud_has_same_damage(_key(), packed.damaged)
               ? ""
               : "有存档读不出来，自动上传先停了：云上那份可能还是好的，去选人页「云存档」比一比";
}

void CloudSave::_send(const std::string& uuid, const Packed& packed, std::function<void(bool)> then) {
    std::string stamp = CloudNotes::new_stamp(packed.bundle.time);
    CloudNotes notes;
    notes.note_upload(_key(), stamp);
    if (!notes.save())
        return then(false);
    _last_upload = double(Clock::ms()) / 1000;
    GamePlatform::Archive archive{.summary = summary(packed.bundle),
                                  .extra = stamp,
                                  .playtime = Value(CloudCompare::total_play(packed.bundle.chars())).whole(),
                                  .file = files::absolute(UPLOAD),
                                  .cover = files::absolute(COVER)};
    _archives.put(uuid, archive, [this, stamp, damaged = packed.bundle.damaged, then](bool ok, const std::string&) {
        ok ? _confirm_upload(stamp, damaged, then) : then(false);
    });
}

// Called when the platform has reported a success. If an earlier upload has timed out, this may be the late answer to
// that one. In this case, the stamp in the cloud's list tells which upload has succeeded.
void CloudSave::_confirm_upload(const std::string& stamp, const std::vector<std::string>& damaged,
                                std::function<void(bool)> then) {
    auto note = [key = _key(), stamp, damaged, then] {
        CloudNotes notes;
        notes.confirm_upload(key, stamp);
        notes.set_cloud_damage(key, damaged);
        // If this fails, is_ours() still recognises the upload by the stamp that _send() has stored.
        notes.save();
        then(true);
    };
    if (!_archives.expects_late_answer())
        return note();
    _archives.list([note, stamp, then](bool ok, const CloudArchives::Archives& archives) {
        bool confirmed = ok && CloudArchives::newest(archives).text("extra"_id) == stamp;
        confirmed ? note() : then(false);
    });
}

// The platform copies each uploaded file into its cache folder and leaves it there. Deletes these copies.
void CloudSave::_clean_cache() {
    std::string folder = TapLogin::platform->cache_folder();
    if (folder.empty())
        return;
    auto is_copy = [](const std::string& name) {  // for example 2026-12-31-23-59-59_-123.json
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
