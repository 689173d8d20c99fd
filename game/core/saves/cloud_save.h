#pragma once
#include "engine/tree/node.h"
#include "game/core/saves/cloud_archives.h"
#include "game/core/saves/cloud_bundle.h"

#include <deque>
#include <functional>
#include <optional>
#include <string>

// Copies the saves to the cloud of the account that is logged in, and back. Saves on the device are replaced only when
// the player starts a download, restores a backup or logs in with another account. Automatic uploads run only if the
// player has switched them on, and stop when another device has uploaded.
//
// Requests are queued, because each has to wait for the platform. Their callbacks run even if the screen that made the
// request has been closed, so they must check that it still exists. Without a platform, most requests report why there
// is no cloud.
class CloudSave : public Node {
public:
    static inline Ref<CloudSave> inst;  // the only instance; null on the trial ground
    static inline const std::string SAY_OFFLINE = "没连上云存档，请检查网络", SAY_UPLOADED = "已上传到云";
    // Shortest time between automatic uploads, in s. flush() and before_quit() wait only for MIN_GAP.
    static constexpr double UPLOAD_GAP = 120;
    static constexpr double MIN_GAP = 60;   // s; shortest time between two uploads; the platform refuses more
    static constexpr double QUIT_WAIT = 8;  // s; how long quitting waits for an upload at most

    CloudSave();
    static std::string why_not();     // why the cloud can't be used; empty if it can
    static void touch();              // call it when saves on this device have changed
    static std::string why_locked();  // why no hero on this device can be played; empty if they can

    // --- the heroes on this device

    static bool has_local_chars();
    static CharInfos local_chars();      // oldest first; the current hero as he is now, not as he was saved
    static double local_time();          // when the latest save was written, in unix seconds
    static std::string local_problem();  // why local_chars() is empty, for the player

    // --- the saves in the cloud

    struct Fetched {
        std::string problem;  // why the saves couldn't be fetched; empty after a success
        Dict archive;         // see `GamePlatform::list_archives`; empty if none was found
        CloudBundle bundle;   // content of the archive, if it was downloaded and can be read
        bool later = false;   // only a later version of the game can read the saves
        std::string unread;   // content of the archive if it can't be read
    };
    using MessageCallback = std::function<void(const std::string& message)>;  // gets the result in words for the player

    // Makes sure that the saves on this device belong to the account that has logged in. `problem` is set if that
    // fails. `archive` is set if there are heroes only in the cloud.
    void on_start(std::function<void(const Fetched&)> then);
    void fetch(std::function<void(const Fetched&)> then);
    void download(MessageCallback then);
    // Replaces the saves on this device with the fetched ones. Returns the result in words for the player.
    std::string apply_cloud(const Fetched& fetched);
    // `seen` is what the player has seen when he decided. If the cloud has other saves by now, nothing is changed.
    void upload_now(const Fetched& seen, MessageCallback then);
    // Deletes the newest archive in the cloud after making a backup of it on this device.
    void delete_cloud(const Fetched& seen, MessageCallback then);
    // Replaces the saves on this device with a backup. Returns the number of heroes, UNREADABLE if the backup can't be
    // read, or REFUSED if the saves can't be replaced.
    static int restore_backup(const std::string& folder);
    static constexpr int UNREADABLE = -1, REFUSED = -2;
    // Call it before saves are removed from the device. If one of them is damaged, the cloud may have a better one. So
    // automatic uploads then leave the cloud alone. Returns false if the disk refuses to store that.
    static bool protect_cloud_copy();

    // --- automatic uploads

    bool auto_on() const { return _automatic; }
    void set_auto(bool on);
    // See CloudNotes::is_ours().
    bool is_ours(const std::string& stamp) const;
    // Starts an automatic upload if there is something new to upload and the latest upload is at least MIN_GAP ago.
    void flush() { _try_upload(MIN_GAP); }
    // Starts an automatic upload if one is due. Calls `then` when no request is running, at the latest after QUIT_WAIT.
    void before_quit(std::function<void()> then);

protected:
    void _enter() override;

private:
    void _frame(double delta) override;

    // Adds a request. They run one after the other, and each must call _end_job() at its end.
    void _queue(std::function<void()> job);
    void _start_next_job();
    void _end_job();

    // Calls `then` as soon as `condition` returns true, which is checked each frame.
    void _wait_until(std::function<bool()> condition, std::function<void()> then);

    std::string _key() const;  // key of the account, see `CloudNotes`
    bool _bind_account();
    bool _switch_account(const std::string& from, const std::string& to);
    void _download(const Dict& archive, int tries, std::function<void(const Fetched&)> then);
    struct Packed;
    // `then` gets the reason for a failure, or "" after a success. `seen` is empty for automatic uploads.
    void _upload(const std::optional<Fetched>& seen, MessageCallback then);
    void _check_before_upload(const std::optional<Fetched>& seen, const std::shared_ptr<Packed>& packed,
                              MessageCallback then);
    // Returns why an automatic upload mustn't replace the archive `cloud_copy`; "" if it may.
    std::string _why_keep_cloud_copy(const Dict& cloud_copy, const CloudBundle& packed);
    void _back_up_cloud_copy(const Fetched& seen, const Dict& cloud_copy, const std::string& note, bool own_upload,
                             MessageCallback then);
    void _send(const std::string& uuid, const Packed& packed, std::function<void(bool uploaded)> then);
    void _confirm_upload(const std::string& stamp, const std::vector<std::string>& damaged,
                         std::function<void(bool uploaded)> then);
    void _try_upload(double gap);
    static void _clean_cache();
    static void _say(const std::string& text, double seconds = 4);

    CloudArchives _archives;
    bool _dirty = false;           // saves may have changed since the last upload or download
    bool _automatic = false;       // the player has switched automatic uploads on
    bool _auto_suspended = false;  // automatic uploads wait until the player decides which saves to keep
    // Stamp and packing time of the last download if they didn't fit together; see _download().
    std::string _mismatched_copy;
    // Clock::ms() / 1000 when the latest upload was sent, and when the latest automatic upload was started.
    double _last_upload = -1e9, _last_try = -1e9;

    std::deque<std::function<void()>> _jobs;
    bool _busy = false;
    std::function<bool()> _condition;     // the condition of _wait_until()
    std::function<void()> _continuation;  // called when `_condition` is true
    std::function<void()> _on_quit;       // the callback of before_quit()
    double _quit_deadline = 0;            // Clock::ms() / 1000 at which `_on_quit` is called at the latest
};
